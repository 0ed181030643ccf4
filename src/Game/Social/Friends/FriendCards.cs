using System.Globalization;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>The public profiles of other players. Those of friends are saved, so that they can be shown without the club.</summary>
public sealed class FriendCards
{
    private const string c_key = "social:cards";

    private readonly Dictionary<long, GamePublicUserStorage?> m_saved = [];

    /// <summary>The player's own profile.</summary>
    public GamePublicUserStorage Own =>
        PublicUserStorageManager.Instance?.GetUserStorageForDunvelId(GameDunvelManager.GetDunvelId()) ?? new GamePublicUserStorage();

    public PlayerCode? OwnCode => PlayerCode.Of(GameDunvelManager.GetDunvelId(), Own);

    public GamePublicUserStorage? Of(long id)
    {
        if (PublicUserStorageManager.Instance?.GetUserStorageForDunvelId(id) is { } known)
            return known;
        if (!m_saved.TryGetValue(id, out var saved))
        {
            var text = DefaultSave.Instance.GetDictionary(c_key)?.GetString(Key(id));
            m_saved[id] = saved = text is null ? null : GamePublicUserStorage.FromText(text);
        }
        return saved;
    }

    /// <summary>The player's name, or the number when there is none that can be read here.</summary>
    public string NameOf(long id) => PlayerTexts.ToReadable(Of(id)?.UserName) is { Length: > 0 } name
        ? name
        : LocalizationUtil.GetLocalization("OstrelPlusID", SavedClubs.NumberOf(id).ToString(CultureInfo.InvariantCulture));

    /// <summary>True when there may be something new.</summary>
    public async Task<bool> Fetch(IReadOnlyList<long> ids)
    {
        List<long> here = [.. ids.Where(static id => !SavedClubs.IsElsewhere(id))];
        if (here.Count == 0 || PublicUserStorageManager.Instance is not { } club)
            return false;
        try
        {
            if (!await club.FetchUserStorages(here))
                return false;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        Remember(ProfileManager.Instance?.PlayerProfile.SocialData.FriendDunvelIDs ?? []);
        return true;
    }

    /// <summary>Puts the saved cards under other numbers.</summary>
    internal static void Renumber(Dictionary<long, long> numbers)
    {
        if (DefaultSave.Instance.GetDictionary(c_key) is not { } cards)
            return;
        var moved = numbers.Where(static number => number.Key != number.Value)
            .Select(number => (number.Key, number.Value, Text: cards.GetString(Key(number.Key)))).ToList();
        moved.ForEach(card => cards.RemoveKey(Key(card.Key)));
        foreach (var (_, number, text) in moved)
        {
            if (text is not null)
                cards.SetString(Key(number), text);
        }
    }

    /// <summary>Reads the saved cards again.</summary>
    internal void Reload() => m_saved.Clear();

    internal void Remember(IEnumerable<long> friends)
    {
        foreach (var id in friends)
        {
            if (PublicUserStorageManager.Instance?.GetUserStorageForDunvelId(id)?.ToText() is not { } text)
                continue;
            var cards = DefaultSave.Instance.GetDictionary(c_key, createIfDoesntExist: true)!;
            if (cards.GetString(Key(id)) != text)
                cards.SetString(Key(id), text);
            m_saved.Remove(id);
        }
    }

    internal void Forget(long id)
    {
        DefaultSave.Instance.GetDictionary(c_key)?.RemoveKey(Key(id));
        m_saved.Remove(id);
    }

    private static string Key(long id) => id.ToString(CultureInfo.InvariantCulture);
}
