using System.Text;
using CrumbClub.Online;

namespace CrumbClub.ClubServer;

/// <summary>Limits for what one player may store and ask for: several times what games need, against abuse.</summary>
internal static class Limits
{
    /// <summary>In bytes. The longest text that games store, the look of the player's cat for others to see, takes some 400.</summary>
    public const int LongestText = 2000;

    /// <summary>Players whose cats are shown at once: a game asks for its hundred friends and for everybody who writes to it.</summary>
    public const int MostPlayers = 400;

    /// <summary>Letters that one player has sent and that haven't expired. Three gifts a day wait for a month at most.</summary>
    public const int MostLetters = 500;

    /// <summary>Unread letters of one player to another. A gift a day waits for a month at most.</summary>
    public const int MostWaiting = 40;

    /// <summary>Ways to log in to one account, which are listed wherever the account is described. Games use one.</summary>
    public const int MostLogins = 20;

    /// <summary>Accounts that are found by the device on which they were played.</summary>
    public const int MostOnDevice = 20;

    /// <summary>Things of one kind that are kept for a player: one score for each party, of the others one or two.</summary>
    private const int c_mostThings = 1000;

    public static string Check(string text)
    {
        Check(Encoding.UTF8.GetByteCount(text), LongestText, "bytes of text");
        return text;
    }

    /// <summary>Refuses another thing of a kind of which the player has this many already.</summary>
    public static void CheckThings(long count, string things) => Check(count + 1, c_mostThings, $"{things} of one player");

    public static void Check(long count, int most, string things)
    {
        if (count > most)
            throw new ClubException(Error.LimitExceeded, $"The club takes at most {most} {things}.");
    }
}
