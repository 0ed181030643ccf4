using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Clicker;

/// <summary>Tells when one particular buff begins and ends, so that the world can show it.</summary>
public sealed class BuffListener
{
    private readonly string m_buffID;
    private readonly GameEventManager m_bus = App.GameEventManager;

    public BuffListener(string buffID)
    {
        m_buffID = buffID;
        m_bus.OnBuffAdded += BuffAdded;
        m_bus.OnBuffRemoved += BuffRemoved;
    }

    public event Action? OnBuffAdded;

    public event Action? OnBuffRemoved;

    public bool BuffIsActive { get; private set; }

    public void CleanUp()
    {
        m_bus.OnBuffAdded -= BuffAdded;
        m_bus.OnBuffRemoved -= BuffRemoved;
    }

    private void BuffAdded(Buff buff)
    {
        if (buff.ID != m_buffID)
            return;
        BuffIsActive = true;
        OnBuffAdded?.Invoke();
    }

    private void BuffRemoved(Buff buff)
    {
        if (buff.ID != m_buffID)
            return;
        BuffIsActive = false;
        OnBuffRemoved?.Invoke();
    }
}
