using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

public sealed class LetterBookTests : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("letters");

    public LetterBookTests() => DefaultSave.Restart(m_folder.FullName);

    public void Dispose() => m_folder.Delete(recursive: true);

    /// <summary>Older versions recorded all that a club sent.</summary>
    [Fact]
    public void NoClubFillsTheSave()
    {
        var (book, endless) = (new LetterBook("letters"), new string('x', Message.LongestGUID + 1));
        book.Add("first", 100);
        book.Add(endless, 100);
        var list = DefaultSave.Instance.GetList("letters")!;
        for (var i = 0; i < 6000; i++)
            list.AddString($"100 {i}");
        book.Add("last", 100);
        book.ForgetExpired(now: 50);
        Assert.Equal((false, false, true, 5000), (book.Has("first"), book.Has(endless), book.Has("last"), list.Count));
    }
}
