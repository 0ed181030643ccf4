using CrumbClub.Core;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Items;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Social;
using CrumbClub.Game.Store;
using CrumbClub.SaveStore;
using MessagePack;

namespace CrumbClub.Game.Shell;

/// <summary>Everything the game remembers of the player. The records are read and changed in place.</summary>
public sealed partial class ClickerPlayerProfileSave
{
    private readonly ClickerCustomChunk<WalletSave> m_wallet;
    private readonly ClickerCustomChunk<ClickerPlayerProfileGenerators> m_generators;
    private readonly ClickerCustomChunk<ClickerPlayerProfileProgression> m_progression;
    private readonly ClickerCustomChunk<ClickerPlayerProfileSkills> m_skills;
    private readonly ClickerCustomChunk<ClickerProfileEvents> m_events;
    private readonly ClickerCustomChunk<ClickerProfileEventStickers> m_stickers;
    private readonly ClickerCustomChunk<ClickerPlayerProfilePrestigeSkills> m_prestigeSkills;
    private readonly ClickerCustomChunk<ClickerPlayerProfileStats> m_stats;
    private readonly ClickerCustomChunk<ClickerPlayerProfileItems> m_items;
    private readonly ClickerCustomChunk<ClickerPlayerProfileTracking> m_tracking;
    private readonly ClickerCustomChunk<ClickerProfileEarningsMultiplier> m_multiplier;
    private readonly ClickerCustomChunk<ClickerPlayerProfileStore> m_store;
    private readonly ClickerCustomChunk<ClickerProfileCatStyle> m_catStyle;
    private readonly ClickerCustomChunk<ClickerPlayerProfileProgression> m_towerProgression;
    private readonly ClickerCustomChunk<SocialData> m_social;
    private readonly KeyValueSave m_saveFile;
    private readonly List<Chunks> m_lostRecords = [];

    /// <summary>Takes the records that the store holds, and new ones for what it lacks.</summary>
    public ClickerPlayerProfileSave(KeyValueSave saveFile)
    {
        KVSSerializer.Instance.AddResolver(ProfileResolver.Instance);
        m_saveFile = saveFile;
        m_saveFile.WriteException += OnWriteException;
        m_wallet = Bind<WalletSave>(Chunks.Wallet);
        m_generators = Bind<ClickerPlayerProfileGenerators>(Chunks.Generators);
        m_progression = Bind<ClickerPlayerProfileProgression>(Chunks.Progression);
        m_skills = Bind<ClickerPlayerProfileSkills>(Chunks.Skills);
        m_events = Bind<ClickerProfileEvents>(Chunks.Events);
        m_stickers = Bind<ClickerProfileEventStickers>(Chunks.Stickers);
        m_prestigeSkills = Bind<ClickerPlayerProfilePrestigeSkills>(Chunks.PrestigeSkills);
        m_stats = Bind<ClickerPlayerProfileStats>(Chunks.Stats);
        m_items = Bind<ClickerPlayerProfileItems>(Chunks.Items);
        m_tracking = Bind<ClickerPlayerProfileTracking>(Chunks.Tracking);
        m_multiplier = Bind<ClickerProfileEarningsMultiplier>(Chunks.Multiplier);
        m_store = Bind<ClickerPlayerProfileStore>(Chunks.Store);
        m_catStyle = Bind<ClickerProfileCatStyle>(Chunks.CatStyle);
        m_towerProgression = Bind<ClickerPlayerProfileProgression>(Chunks.TowerProgression);
        m_social = Bind<SocialData>(Chunks.Social);
        ClickerPlayerProfileItems.MigrateSaveTo1_3();
    }

    /// <summary>Records that could not be read: they start anew, and a copy of the save file keeps the old ones.</summary>
    public IReadOnlyList<Chunks> LostRecords => m_lostRecords;

    public WalletSave WalletSave => m_wallet.Data;

    public ClickerPlayerProfileGenerators ClickerPlayerProfileGenerators => m_generators.Data;

    public ClickerPlayerProfileProgression ClickerPlayerProfileProgression => m_progression.Data;

    public ClickerPlayerProfileSkills ClickerPlayerProfileSkills => m_skills.Data;

    public ClickerProfileEvents ClickerProfileEvents => m_events.Data;

    public ClickerProfileEventStickers ClickerProfileEventStickers => m_stickers.Data;

    public ClickerPlayerProfilePrestigeSkills ClickerPlayerProfilePrestigeSkills => m_prestigeSkills.Data;

    public ClickerPlayerProfileStats ClickerPlayerProfileStats => m_stats.Data;

    public ClickerPlayerProfileItems ClickerPlayerProfileItems => m_items.Data;

    public ClickerPlayerProfileTracking ClickerPlayerProfileTracking => m_tracking.Data;

    public ClickerProfileEarningsMultiplier ClickerProfileEarningsMultiplier => m_multiplier.Data;

    public ClickerPlayerProfileStore ClickerPlayerProfileStore => m_store.Data;

    public ClickerProfileCatStyle ClickerProfileCatStyle => m_catStyle.Data;

    public ClickerPlayerProfileProgression ClickerPlayerProfileTowerProgression => m_towerProgression.Data;

    public SocialData SocialData => m_social.Data;

    private ClickerCustomChunk<T> Bind<T>(Chunks id) where T : class, new()
    {
        if (TryBind<T>(id) is { } record)
            return record;
        if (m_saveFile.RestoreCustomChunk((ushort)id) && TryBind<T>(id) is { } older)
            return older;
        m_lostRecords.Add(id);
        m_saveFile.SetCustomChunkAside((ushort)id);
        return m_saveFile.GetCustomChunk<ClickerCustomChunk<T>>((ushort)id);
    }

    private ClickerCustomChunk<T>? TryBind<T>(Chunks id) where T : class, new()
    {
        try
        {
            return m_saveFile.GetCustomChunk<ClickerCustomChunk<T>>((ushort)id);
        }
        catch (MessagePackSerializationException e)
        {
            var fault = $"The profile record {id} can't be read: {e.GetBaseException().Message}";
            Log.Error(LogID.GAME_CORE, fault);
            FaultReportManager.ReportFault(fault);
            return null;
        }
    }

    /// <summary>Unsubscribes from the save store, which another profile takes over.</summary>
    public void LetGo() => m_saveFile.WriteException -= OnWriteException;

    /// <summary>Reports how big each part of a save was that could not be written.</summary>
    private static void OnWriteException(KeyValueSave.KeyValueIOException e)
    {
        using var scope = new SharedStringBuilderScope();
        var report = scope.Builder.AppendLine(e.Error.Message);
        foreach (var (id, size) in e.ChunkSizes)
            report.Append(" - Chunk ").Append(NameOf(id)).Append(": ").Append(size).Append('\n');
        report.Append("Total: ").Append(e.ChunkSizes.Sum(chunk => (long)chunk.SizeBytes));
        FaultReportManager.ReportFault(report.ToString());
    }

    private static string NameOf(uint chunkId)
    {
        if (chunkId == KeyValueSave.DEFAULT_CHUNK)
            return "Default";
        var id = (Chunks)(chunkId >> KeyValueSave.CUSTOM_BITSHIFT);
        return id != Chunks.INVALID && Enum.IsDefined(id) ? id.ToString() : "";
    }
}
