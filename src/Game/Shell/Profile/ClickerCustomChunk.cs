using CrumbClub.SaveStore;

namespace CrumbClub.Game.Shell;

/// <summary>A record of the profile. It is edited in place, so every save writes it anew.</summary>
public sealed class ClickerCustomChunk<T> : AKVSChunk<T> where T : class, new()
{
    public override bool IsModified
    {
        get => true;
        set
        {
        }
    }
}
