using CrumbClub.Core;

namespace CrumbClub.SaveStore;

/// <summary>
/// Keeps the saved game that lost the last conflict with the cloud folder. Renamed to the save file, it can be played again.
/// </summary>
public static class OtherGame
{
    public const string FILE = "OtherGame" + KeyValueSaveFileStream.EXTENSION;

    /// <summary>False if the disk doesn't take it; then the game must not be given up.</summary>
    public static bool Keep(byte[] save)
    {
        try
        {
            using var file = new AtomicSaveBinary(Path.Combine(SaveFolder.Path, FILE));
            file.BinaryStream.Write(save);
            file.Complete();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error(LogID.KVS, "The other game can't be kept: {0}", exception.Message);
            return false;
        }
    }
}
