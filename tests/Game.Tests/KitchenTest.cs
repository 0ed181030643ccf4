namespace CrumbClub.Game;

/// <summary>A test in a running kitchen, which can close for a while and find its save again.</summary>
public abstract class KitchenTest : IDisposable
{
    private protected KitchenTest() => Kitchen = new Kitchen(Folder);

    private protected string Folder { get; } = Directory.CreateTempSubdirectory("save").FullName;

    private protected Kitchen Kitchen { get; private set; }

    public virtual void Dispose()
    {
        Kitchen.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game, and starts the next one from the same save or from another folder's.</summary>
    private protected void Restart(double secondsAway = 0, string? folder = null)
    {
        Kitchen.Dispose();
        Kitchen = new Kitchen(folder ?? Folder, secondsAway);
    }
}
