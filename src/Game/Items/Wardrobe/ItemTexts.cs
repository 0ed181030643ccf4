using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Social;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>The texts of pieces in the current language, cached for lists.</summary>
internal static class ItemTexts
{
    [ThreadStatic]
    private static Written? s_written;

    private static Written OfThisLanguage
    {
        get
        {
            var language = LocalisationManager.Instance.CurrentLanguage;
            return s_written is { } written && written.Language == language ? written : s_written = new Written(language);
        }
    }

    public static string Name(ItemDefinition item)
    {
        var names = OfThisLanguage.Names;
        if (!names.TryGetValue(item.ID, out var name))
            names.Add(item.ID, name = LocalizationUtil.GetNameLocalization(item.ID));
        return name;
    }

    /// <summary>What a piece does for a hired cat, or for the player's own.</summary>
    public static string Effect(ItemDefinition item, double starLevel, bool isForFriend, Colour32 colour)
    {
        var effects = OfThisLanguage.Effects;
        var key = (item, (int)starLevel, isForFriend, colour);
        if (!effects.TryGetValue(key, out var effect))
        {
            effect = isForFriend
                ? BuffDescriptionPopulator.GetItemFanBuffDescription(item, colour, starLevel)
                : BuffDescriptionPopulator.GetItemBuffDescription(item, colour, starLevel);
            effects.Add(key, effect);
        }
        return effect;
    }

    /// <summary>Writes a piece's stars; a new one has none yet.</summary>
    public static void WriteStars(GameText? label, double starLevel)
    {
        if (label != null)
            label.Text = starLevel < 1 ? "" : RichTextIconFormatter.GetStarLevelString(starLevel - 1, label);
    }

    /// <summary>What a cat is called: the player's own, or a hired one.</summary>
    public static string NameOf(BaseGenerator? cat) => cat switch
    {
        null => "",
        IdleBaseGenerator friend => LocalizationUtil.GetNameLocalization(friend.GetCatID),
        _ => PlayerName.Own
    };

    private sealed record Written(string? Language)
    {
        public Dictionary<string, string> Names { get; } = [];

        public Dictionary<(ItemDefinition Item, int StarLevel, bool IsForFriend, Colour32 Colour), string> Effects { get; } = [];
    }
}
