/*
 * Tests the order in which an AAsyncImage loads, shows, fades and unloads its assets. SlowImage
 * ends a load only when Finish or Fail is called and writes down each step, so a test can place
 * the end of a load before, during or after a fade. Did returns the steps since its last call. The
 * photo test uses real files and waits for them in real time.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit.Tests;

public sealed class AsyncImageTests : StageFixture
{
    private readonly SlowImage m_image;

    public AsyncImageTests() => m_image = Add<SlowImage>();

    [Fact]
    public void TheOldPictureFadesOutWhileTheNewOneLoads()
    {
        m_image.Set("a");
        // Setting the same asset again starts no second load.
        m_image.Set("a");
        Step(10);
        Assert.Equal(0, m_image.CanvasGroup.Alpha);
        m_image.Finish("a");
        Step(2);
        Assert.InRange(m_image.CanvasGroup.Alpha, 0.1f, 0.9f);
        Step(5);
        Assert.Equal((1, "load a, show a"), (m_image.CanvasGroup.Alpha, m_image.Did()));

        m_image.Set("b");
        m_image.Finish("b");
        // The new picture is loaded already, but it is shown only when the old one has faded out.
        Step(2);
        Assert.InRange(m_image.CanvasGroup.Alpha, 0.1f, 0.9f);
        Assert.Equal("unload a, load b", m_image.Did());
        Step(10);
        Assert.Equal((1, "show b"), (m_image.CanvasGroup.Alpha, m_image.Did()));

        // Forcing reloads even the same asset; the null after it drops that load, so it is
        // unloaded without being shown.
        m_image.Set("b", forceFadeInOut: true);
        m_image.Set(null);
        Step(10);
        Assert.Equal((0, "unload b, load b, unload b"), (m_image.CanvasGroup.Alpha, m_image.Did()));
    }

    [Fact]
    public void WhatIsNoLongerWantedIsNeverShown()
    {
        m_image.Set("a");
        m_image.Set("b");
        // This load ends after b was asked for, so its result is unloaded.
        m_image.Finish("a");
        m_image.Finish("b");
        Step(10);
        Assert.Equal("load a, unload a, load b, show b", m_image.Did());

        m_image.Set("c");
        // Hiding the object gives up its load, and finishing it later shows nothing.
        m_image.Object.SetActive(false);
        m_image.Finish("c");
        Step(10);
        Assert.Equal("unload b, load c, unload c", m_image.Did());
    }

    [Fact]
    public void WhatCameBeforeTheObjectWokeIsSeen()
    {
        var page = new SceneObject("page", Canvas.Object);
        page.SetActive(false);
        var (early, late) = (new SceneObject("early", page).Add<SlowImage>(), new SceneObject("late", page).Add<SlowImage>());
        early.Set("a");
        early.Finish("a");
        late.Set("b");
        Step(10);
        page.SetActive(true);
        // What was loaded before waking is fully visible at once, while the other stays clear
        // until its load ends and then fades in.
        Assert.Equal((1, 0), (early.CanvasGroup.Alpha, late.CanvasGroup.Alpha));
        late.Finish("b");
        Step(10);
        Assert.Equal(1, late.CanvasGroup.Alpha);
    }

    [Fact]
    public void WhatFailedCanBeTriedAgain()
    {
        m_image.Set("a");
        m_image.Fail("a");
        Step(10);
        // A failed asset is forgotten, or this call would count as a repetition and do nothing.
        m_image.Set("a");
        m_image.Finish("a");
        Step(10);
        Assert.Equal((1, "load a, unload a, load a, show a"), (m_image.CanvasGroup.Alpha, m_image.Did()));
    }

    [Fact]
    public void PhotosComeFromFiles()
    {
        var path = Path.GetTempFileName();
        try
        {
            new Picture(1, 2, [255, 0, 0, 255, 0, 0, 255, 255]).SavePng(path);
            var photo = Add<Image>().Object.Add<PhotoImage>();
            photo.Set(path);
            // The file is loaded outside the stage's time, so frames are stepped until the sprite
            // is there, for 20 seconds at most.
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    Step();
                    return photo.Get<Image>()!.Sprite is not null;
                },
                TimeSpan.FromSeconds(20)));
            var texture = photo.Get<Image>()!.Sprite!.Texture;
            // The picture has red above blue, but the texture is read from its bottom row, so blue
            // comes first.
            Assert.Equal([0, 0, 255, 255, 255, 0, 0, 255], texture.Read(0, 0, 1, 2));

            photo.Object.SetActive(false);
            // The photo owns the texture it made and destroys it when hidden.
            Assert.True(texture.IsDestroyed);
            Assert.Equal(0, photo.CanvasGroup.Alpha);
        }
        finally
        {
            File.Delete(path);
        }
    }

    private sealed class SlowImage : AAsyncImage<string>
    {
        private readonly Dictionary<string, TaskCompletionSource> m_loads = [];
        private readonly List<string> m_did = [];

        /// <summary>
        /// The load must have been started, or the lookup throws.
        /// </summary>
        public void Finish(string asset) => m_loads[asset].SetResult();

        public void Fail(string asset) => m_loads[asset].SetException(new IOException("gone"));

        public string Did()
        {
            var did = string.Join(", ", m_did);
            m_did.Clear();
            return did;
        }

        protected override Task Load(string asset, CancellationToken cancellationToken)
        {
            m_did.Add($"load {asset}");
            // A repeated load replaces the earlier entry, so Finish and Fail always act on the
            // latest one.
            return (m_loads[asset] = new TaskCompletionSource()).Task;
        }

        protected override void UpdateImage(string asset) => m_did.Add($"show {asset}");

        protected override void Unload(string asset) => m_did.Add($"unload {asset}");
    }
}
