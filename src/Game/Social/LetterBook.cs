using System.Globalization;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>
/// Records letters in the save, so that none counts twice however often the club sends it. An entry is removed when its
/// letter has expired, not when the letter is missing, since it may come again. The last entries always stay, in case a
/// letter only expired because of a wrong clock.
/// </summary>
internal sealed class LetterBook(string key)
{
    private const char c_separator = ' ';
    private const int c_lastLetters = 100;

    /// <summary>A hundred friends' gifts of a month are 3,000. Beyond this, the oldest entries go.</summary>
    private const int c_mostLetters = 5000;

    private static KeyValueSave Save => DefaultSave.Instance;

    public bool Has(string letter)
    {
        var list = Save.GetList(key);
        for (var i = 0; i < (list?.Count ?? 0); i++)
        {
            if (Read(list!.GetString(i)).Letter == letter)
                return true;
        }
        return false;
    }

    public bool Has(Message letter) => Has(letter.GUID);

    public void Add(Message letter) => Add(letter.GUID, letter.ExpiryTime);

    public void Add(string letter, long expires)
    {
        if (Has(letter))
            return;
        var list = Save.GetList(key, createIfDoesntExist: true)!;
        list.AddString(string.Create(CultureInfo.InvariantCulture, $"{expires}{c_separator}{letter}"));
        while (list.Count > c_mostLetters)
            list.RemoveAt(0);
    }

    /// <summary>Call it only with the club's own time.</summary>
    public void ForgetExpired(long now)
    {
        if (Save.GetList(key) is not { } list)
            return;
        for (var i = list.Count - 1; i >= 0; i--)
        {
            var (expires, letter) = Read(list.GetString(i));
            // Older versions recorded letters with ids of any length, which are refused now.
            if ((expires < now && i < list.Count - c_lastLetters) || letter.Length > Message.LongestGUID)
                list.RemoveAt(i);
        }
    }

    private static (long Expires, string Letter) Read(string? entry)
    {
        var parts = (entry ?? "").Split(c_separator, 2);
        return parts.Length == 2 && long.TryParse(parts[0], CultureInfo.InvariantCulture, out var expires) ? (expires, parts[1]) : (0, "");
    }
}
