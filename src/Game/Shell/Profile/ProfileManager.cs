using CrumbClub.Core;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Owns what the game remembers of the player, and decides when it is written.</summary>
public sealed class ProfileManager : SingletonInstance<ProfileManager>
{
    /// <summary>Deferred saves are written at most this often, however many pictures a second are drawn.</summary>
    private const double c_secondsBetweenSaves = 180 / 30.0;

    private const double c_halfAFrame = 0.5 / 30;

    private bool m_saveThisFrame;
    private double m_secondsSinceLastSave;
    private bool m_blocked;
    private int m_holds;
    private bool m_isSaveOwed;

    public ClickerPlayerProfileSave PlayerProfile { get; private set; } = null!;

    public Wallet Wallet { get; private set; } = null!;

    /// <summary>While set nothing is written, and the wallet works on a copy.</summary>
    public bool BlockSave
    {
        get => m_blocked;
        set
        {
            if (m_blocked == value)
            {
                Log.Warning(LogID.GAME_CORE, value ? "Wallet is already blocked" : "Wallet is already unblocked");
                return;
            }

            m_blocked = value;
            if (value)
                Wallet.BlockSave();
            else
                Wallet.UnblockSave();
        }
    }

    /// <summary>Writes the profile now, or soon; refused for good while it is blocked or the game is loading.</summary>
    public static void SaveProfile(bool instant) => Instance?.Save(instant);

    /// <summary>Puts off all saves until <see cref="EndChange"/>, so that no file ever holds half a change.</summary>
    public void BeginChange() => m_holds++;

    /// <summary>Writes once what was to be saved meanwhile.</summary>
    public void EndChange()
    {
        if (--m_holds == 0 && m_isSaveOwed)
        {
            m_isSaveOwed = false;
            Save(instant: true);
        }
    }

    protected override void OnWake()
    {
        AudioManager.Instance.Load(DefaultSave.Instance);
        PlayerProfile = new ClickerPlayerProfileSave(DefaultSave.Instance);
        Wallet = new Wallet(PlayerProfile);
    }

    protected override void OnDestroy() => PlayerProfile.LetGo();

    protected override void OnLateUpdate()
    {
        m_secondsSinceLastSave += Stage.Time.RealDelta;
        if (m_saveThisFrame && m_secondsSinceLastSave >= c_secondsBetweenSaves - c_halfAFrame)
            Save(instant: true);
    }

    private void Save(bool instant)
    {
        if (m_blocked || App.GameStateManager.IsLoading)
            return;
        if (!instant)
        {
            m_saveThisFrame = true;
            return;
        }

        if (m_holds > 0)
        {
            m_isSaveOwed = true;
            return;
        }

        AudioManager.Instance.Save(DefaultSave.Instance);
        PlayerProfile.Save();
        m_saveThisFrame = false;
        m_secondsSinceLastSave = 0;
    }
}
