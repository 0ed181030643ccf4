/*
 * Keeps the friends buff in the clicker engine's buff manager in step with the friend count and
 * the mode. Init subscribes to friends coming and going and to mode changes; each event ends in
 * Apply, which takes the old buff off and adds one at the present level. DeInit unsubscribes and
 * removes the buff.
 */
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Events;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Social;

/// <summary>The buff for having friends, which makes all cats eat more. It doesn't apply at parties, where all players are equal.</summary>
public sealed class SocialBuffManager
{
    private const string c_buffID = "friends";

    private Buff? m_buff;
    /// <summary>
    /// Null while not subscribed, which makes DeInit harmless before Init; otherwise the very
    /// object whose events must be given up again.
    /// </summary>
    private GameEventManager? m_game;

    /// <summary>One for each friend.</summary>
    public static int Level => Math.Min(
        ProfileManager.Instance?.PlayerProfile.SocialData.FriendDunvelIDs.Count ?? 0, SocialManager.FriendLimit);

    /// <summary>What that many friends multiply all eating by.</summary>
    public static double Multiplier(int friends) => friends == 0
        ? 1
        : 1 + (App.DefinitionManager.GetBuffDefinitionByID(c_buffID)?.GetMultiplierByLevel(friends) ?? 0);

    public void Init()
    {
        DeInit();
        m_game = App.GameEventManager;
        m_game.OnFriendAdded += OnFriendAdded;
        m_game.OnFriendRemoved += OnFriendRemoved;
        m_game.OnModeChangeGenerators += OnModeChanged;
        Apply(ModeManager.Current);
    }

    public void DeInit()
    {
        if (m_game is null)
            return;
        m_game.OnFriendAdded -= OnFriendAdded;
        m_game.OnFriendRemoved -= OnFriendRemoved;
        m_game.OnModeChangeGenerators -= OnModeChanged;
        m_game = null;
        Remove();
    }

    private static BuffManager? Buffs => ClickerEngine.Instance?.BuffManager;

    /// <summary>
    /// Also raised when the player merely asks somebody, so Apply counts the saved friends afresh
    /// instead of adding one level.
    /// </summary>
    private void OnFriendAdded(long id, bool acceptedInvite, string location) => Apply(ModeManager.Current);

    private void OnFriendRemoved(long id) => Apply(ModeManager.Current);

    private void OnModeChanged(ModeType mode, ModeType previous, LimitedTimeEvent? lte) => Apply(mode);

    private void Apply(ModeType mode)
    {
        // Comes first, since adding over a buff still held would lose the reference needed to
        // remove it.
        Remove();
        if (Level > 0 && mode != ModeType.EventMode)
            m_buff = Buffs?.AddBuffDefinition(App.DefinitionManager.GetBuffDefinitionByID(c_buffID), Level);
    }

    private void Remove()
    {
        Buffs?.RemoveBuff(m_buff);
        m_buff = null;
    }
}
