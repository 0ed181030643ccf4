using System.Collections.Concurrent;
using System.Text.Json;
using CrumbClub.Core;
using CrumbClub.Engine;

namespace CrumbClub.Services;

/// <summary>Loads the game's sounds, bank by bank. Any thread may do it.</summary>
public sealed class StreamingAssetsAudioBankLoader(Sounds output)
{
    private readonly ConcurrentDictionary<string, AudioBankDataStream> m_activeAudioBanks = new();

    public bool HasBanksLoaded => !m_activeAudioBanks.IsEmpty;

    /// <summary>Loads all banks of a folder, still to be rendered. What can't be read is missing, but the game goes on.</summary>
    public void LoadFolder(string folder)
    {
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json") : [])
            Load(file);
    }

    public void Load(string path)
    {
        var bank = new AudioBankDataStream(path);
        try
        {
            output.Load(bank);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or FormatException or JsonException)
        {
            Log.Error(LogID.AUDIO, "The sounds of {0} can't be loaded: {1}", bank.Name, fault.Message);
        }
        m_activeAudioBanks[path] = bank;
    }

    /// <summary>Does nothing for a bank that isn't loaded.</summary>
    public void Unload(string path)
    {
        if (!m_activeAudioBanks.TryRemove(path, out var bank))
            return;
        output.Unload(bank.Name);
        bank.Dispose();
        Log.Info(LogID.AUDIO, "Audio Bank Unloaded: {0}", path);
    }
}
