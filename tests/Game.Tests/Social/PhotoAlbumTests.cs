using CrumbClub.Engine;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

public sealed class PhotoAlbumTests : IDisposable
{
    private readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("album");

    public PhotoAlbumTests() => DefaultSave.Restart(m_folder.FullName);

    public void Dispose() => m_folder.Delete(recursive: true);

    [Fact]
    public async Task OnlyWholePhotographsComeIntoTheAlbum()
    {
        var time = new DateTime(2026, 5, 1, 12, 0, 0, DateTimeKind.Utc);
        var (album, broken, whole) = (PhotoAlbum.Folder, PhotoAlbum.Keep(new Picture(0, 0, []), time), PhotoAlbum.Keep(new Picture(1, 1, new byte[4]), time.AddDays(1)));
        Assert.Null(await broken);
        Assert.Equal(await whole, Assert.Single(Directory.GetFiles(album)));
    }
}
