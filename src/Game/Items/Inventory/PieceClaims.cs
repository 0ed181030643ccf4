using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Game.Social;

namespace CrumbClub.Game.Items;

/// <summary>
/// Which cats lose a piece when copies of it are used up: those that wear it now, the own cat if one of its other presets holds it, and
/// during a party those that wear it in the main game.
/// </summary>
internal sealed class PieceClaims
{
    private readonly ItemMapping m_piece;
    private readonly List<BaseGenerator> m_here;
    private readonly List<ItemMapping[]> m_otherOutfits;
    private readonly List<GeneratorSave> m_atHome;

    public PieceClaims(PlayerItem piece, int copies)
    {
        m_piece = new ItemMapping(piece.ID, piece.StarLevel);
        m_here = piece.WearersWithout(copies);
        var left = piece.Count - copies;
        var isFree = left > piece.EquippedCount - m_here.Count;
        var own = ClickerEngine.Instance?.BaseClickerGenerator;
        m_otherOutfits = isFree || own is null || (own.IsEquipped(piece) && !m_here.Contains(own))
            ? []
            : [.. own.EquipPresets.Where((outfit, index) => index != own.ActivePreset && outfit.Contains(m_piece))];
        m_atHome = FindAtHome(left);
    }

    private static ClickerPlayerProfileGenerators Home => ClickerEngine.GeneratorSaves(ModeType.MainMode);

    /// <summary>The names of all cats that lose it.</summary>
    public List<string> Names => NamesOf(m_here, m_otherOutfits.Count > 0, m_atHome);

    /// <summary>The same for merging, where the first wearer keeps the merged piece.</summary>
    public List<string> NamesButOne => NamesOf(m_here.Skip(1), false, m_atHome.Skip(1));

    /// <summary>Puts the merged piece into the other presets and into the saved cats of the main game.</summary>
    public void HandOn(PlayerItem better)
    {
        // If the last copy was used up, the cat has already removed it from its presets.
        foreach (var outfit in m_otherOutfits)
            outfit[(int)better.Type] = new ItemMapping(better.ID, better.StarLevel);
        if (m_atHome.Count == 0)
            return;
        Replace(m_atHome[0].FanEquippedItems, better);
        foreach (var outfit in m_atHome[0].EquipPresets ?? [])
            Replace(outfit, better);
    }

    private static List<string> NamesOf(IEnumerable<BaseGenerator> here, bool isOwn, IEnumerable<GeneratorSave> atHome)
    {
        var names = here.Select(ItemTexts.NameOf).ToList();
        if (isOwn)
            names.Add(PlayerName.Own);
        names.AddRange(atHome.Select(static cat => cat == Home.ClickerGenerator
            ? PlayerName.Own
            : LocalizationUtil.GetNameLocalization(cat.ID ?? "")));
        return [.. names.Distinct()];
    }

    /// <summary>
    /// Finds the saved cats of the main game that lose the piece. Hired cats get their copies first; if none is left for the own cat, it
    /// takes that of the first of them.
    /// </summary>
    private List<GeneratorSave> FindAtHome(int left)
    {
        if (ClickerEngine.Instance?.GeneratorsMode != ModeType.EventMode)
            return [];
        var friends = Home.IdleGenerators.FindAll(friend => friend.FanEquippedItems?.Contains(m_piece) == true);
        if (Home.ClickerGenerator.EquipPresets?.Any(outfit => outfit?.Contains(m_piece) == true) != true)
            return [.. friends.Skip(left)];
        if (left <= 0)
            return [Home.ClickerGenerator, .. friends];
        return friends.Count < left ? [] : [friends[0], .. friends.Skip(left)];
    }

    private void Replace(IList<ItemMapping>? outfit, PlayerItem better)
    {
        for (var i = 0; i < outfit?.Count; i++)
        {
            if (outfit[i] == m_piece)
                outfit[i] = new ItemMapping(better.ID, better.StarLevel);
        }
    }
}
