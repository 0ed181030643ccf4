using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>The one store in which the whole game keeps its values. It belongs to the game's thread.</summary>
public sealed class DefaultSave : KeyValueSave
{
    public const string SAVE_NAME = "CoreSave";

    [ThreadStatic]
    private static DefaultSave? s_instance;

    private DefaultSave()
        : base(new KeyValueSaveFileStream(SAVE_NAME))
    {
    }

    /// <summary>The store, loaded from its file on first use.</summary>
    public static KeyValueSave Instance => s_instance ??= Open();

    /// <summary>Forgets what is in memory and starts on a folder's file, as a new run of the game does.</summary>
    public static void Restart(string folder)
    {
        s_instance = null;
        PlayerPreferences.Forget();
        SaveFolder.MoveTo(folder);
    }

    private static DefaultSave Open()
    {
        if (!SaveFolder.TryClaim())
            throw new InvalidOperationException("Another running copy of the game uses this save folder.");
        try
        {
            return new DefaultSave();
        }
        catch (IOException exception)
        {
            throw new PlatformException($"Your saved game can't be opened. Nothing in it was changed. {exception.Message}");
        }
    }
}
