using CrumbClub.Core;
using CrumbClub.Game.Items;

namespace CrumbClub.Game.Social;

/// <summary>A player's public profile: name, cat and trophies.</summary>
public sealed class GamePublicUserStorage
{
    private const int c_mostStars = 14;

    /// <summary>
    /// The longest text that is accepted. Games write a few hundred characters, and the profiles of friends are part of
    /// every save.
    /// </summary>
    private const int c_longestText = 4000;

    public string? UserName { get; set; }

    /// <summary>The colours of the player's cat as "#RRGGBB", by the name of their role.</summary>
    public Dictionary<string, string>? CatColours { get; set; }

    /// <summary>Position of its markings among the patterns.</summary>
    public int CatPattern { get; set; }

    /// <summary>Star level of each piece that the cat wears, by id.</summary>
    public Dictionary<string, int>? ItemStarIds { get; set; }

    /// <summary>The trophies that the player has reached.</summary>
    public long WorldProgression { get; set; }

    /// <summary>Reads a profile from another player's game; null if it is invalid.</summary>
    public static GamePublicUserStorage? FromText(string text)
    {
        if (text.Length > c_longestText)
            return null;
        try
        {
            var storage = JSON.Deserialise(text) is Dictionary<string, object?> tree ? Read(tree) : null;
            // Rejects what can't be serialised again, because the profile will be saved.
            storage?.ToText();
            return storage;
        }
        catch (Exception nonsense) when (nonsense is FormatException or ArgumentException)
        {
            return null;
        }
    }

    public string ToText() => JSON.Serialise(new Dictionary<string, object?>
    {
        [nameof(UserName)] = UserName,
        [nameof(CatColours)] = CatColours,
        [nameof(CatPattern)] = CatPattern,
        [nameof(ItemStarIds)] = ItemStarIds,
        [nameof(WorldProgression)] = WorldProgression,
    });

    private static GamePublicUserStorage Read(Dictionary<string, object?> tree) => new()
    {
        UserName = PlayerTexts.Clean(tree.GetValueOrDefault(nameof(UserName)) as string),
        CatColours = Entries<string>(tree, nameof(CatColours)).ToDictionary(),
        CatPattern = (int)Math.Clamp(Number(tree, nameof(CatPattern)), 0, int.MaxValue),
        ItemStarIds = Entries<long>(tree, nameof(ItemStarIds))
            .Take((int)ItemType.Count)
            .ToDictionary(piece => piece.Key, piece => (int)Math.Clamp(piece.Value, 0, c_mostStars)),
        WorldProgression = Math.Max(Number(tree, nameof(WorldProgression)), 0),
    };

    private static IEnumerable<KeyValuePair<string, T>> Entries<T>(Dictionary<string, object?> tree, string name)
    {
        foreach (var (key, value) in tree.GetValueOrDefault(name) as Dictionary<string, object?> ?? [])
        {
            if (value is T wanted)
                yield return new(key, wanted);
        }
    }

    private static long Number(Dictionary<string, object?> tree, string name) =>
        tree.GetValueOrDefault(name) is long number ? number : 0;
}
