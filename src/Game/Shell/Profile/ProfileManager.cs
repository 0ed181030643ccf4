using CrumbClub.Core;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;
using CrumbClub.Services;

namespace CrumbClub.Game.Shell;

/// <summary>Owns what the game remembers of the player, and decides when it is written.</summary>
public sealed class ProfileManager : SingletonInstance<ProfileManager>
{
    /// <summary>Deferred saves are written at most this often, however many pictures a second are drawn.</summary>
    private const double c_secondsBetweenSaves = 180 / 30.0;

    private const double c_halfAFrame = 0.5 / 30;
    private const string c_lastPlayed = "ProfileManager.LastPlayed";

    private KeyValueSave m_store = null!;
    private bool m_saveThisFrame;
    private double m_secondsSinceLastSave;
    private bool m_blocked;
    private int m_holds;
    private bool m_isSaveOwed;

    public ClickerPlayerProfileSave PlayerProfile { get; private set; } = null!;

    public Wallet Wallet { get; private set; } = null!;

    /// <summary>When the game was played last before this start, or before the player was asked whether to keep it; null for a new one.</summary>
    public DateTime? LastPlayed { get; private set; }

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

    /// <summary>Puts off all saves until it is disposed of, so that no file holds half a change. Then one is written, if any was due.</summary>
    public SaveHold HoldSaves()
    {
        m_holds++;
        return new SaveHold(this);
    }

    /// <summary>Makes a change and saves it. No file ever holds half of it, and whatever fails, later saves go on.</summary>
    public void Change(Action change)
    {
        using (HoldSaves())
        {
            change();
            Save(instant: true);
        }
    }

    /// <summary>Keeps the last day of play unchanged while the player still has to choose between two saved games.</summary>
    /// <param name="isChoosing">The player is being asked.</param>
    /// <param name="lastPress">When the game was played last since this start.</param>
    internal void KeepLastPlayed(bool isChoosing, DateTime? lastPress)
    {
        LastPlayed = lastPress ?? LastPlayed;
        if (isChoosing)
            m_store.SetDouble(c_lastPlayed, LastPlayed is { } time ? UtilTime.ConvertToEpochSeconds(time) : 0);
        else
            m_store.RemoveKey(c_lastPlayed);
    }

    protected override void OnWake()
    {
        m_store = DefaultSave.Instance;
        m_store.SaveWanted += SaveSoon;
        AudioManager.Instance.Load(m_store);
        PlayerProfile = new ClickerPlayerProfileSave(m_store);
        var lastSave = Math.Max(PlayerProfile.ClickerPlayerProfileStats.LastSavedTime, PlayerProfile.ClickerProfileEvents.LastSaveTimeSeconds);
        lastSave = m_store.GetDouble(c_lastPlayed, lastSave);
        m_store.RemoveKey(c_lastPlayed);
        LastPlayed = lastSave > 0 ? UtilTime.ConvertFromEpochSeconds(lastSave) : null;
        Wallet = new Wallet(PlayerProfile);
    }

    protected override void OnDestroy()
    {
        m_store.SaveWanted -= SaveSoon;
        PlayerProfile.LetGo();
    }

    protected override void OnLateUpdate()
    {
        m_secondsSinceLastSave += Stage.Time.RealDelta;
        if (m_saveThisFrame && m_secondsSinceLastSave >= c_secondsBetweenSaves - c_halfAFrame)
            Save(instant: true);
    }

    /// <summary>
    /// Saves the whole profile when anybody asks for a save: the wallet's record is live, so without a new snapshot of the
    /// generators the file would hold a price without its purchase.
    /// </summary>
    private void SaveSoon() => Save(instant: false);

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

        AudioManager.Instance.Save(m_store);
        Write();
        // After a failure try again soon, since the next change that asks for a save may be far off.
        m_saveThisFrame = m_store.HasFailed;
        m_secondsSinceLastSave = 0;
    }

    /// <summary>Treats any exception like a disk error, so that the player is warned that the game isn't saved.</summary>
    private void Write()
    {
        try
        {
            PlayerProfile.Save();
        }
        catch (Exception fault)
        {
            Log.Exception(LogID.GAME_CORE, "The profile can't be saved: {0}", fault);
            m_store.NoteFailedSave(fault);
        }
    }

    private void Release()
    {
        if (--m_holds > 0 || !m_isSaveOwed)
            return;
        m_isSaveOwed = false;
        Save(instant: true);
    }

    /// <summary>Holds back all saves until it is disposed of.</summary>
    public readonly struct SaveHold(ProfileManager profile) : IDisposable
    {
        public void Dispose() => profile.Release();
    }
}
