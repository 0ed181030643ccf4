/*
 * These tests check when the drawn picture of a cat appears, which happens some time after its
 * style has been set. Until then the cat must be invisible rather than show an older picture.
 * AwaitCats waits for the drawing, and the game is then played on for the fade.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Items;

public sealed class CatImageTests : ScreenTest
{
    private static List<CatStyle> Styles => VisualDatabasesManager.Instance!.GetIdleCatStyles();

    [Fact]
    public void ACatFadesInWhenItIsDrawnEvenIfItWasHiddenMeanwhile()
    {
        Studio.Game.AddAllManagers();
        var cat = CatVisualSetupUI.Create("cat", Canvas);
        cat.Rect.PlaceFromTop(300, 600, 400, 466);
        CatImage.Add(cat);
        var (drawing, group) = (cat.Get<CatDrawing>()!, cat.Get<CanvasGroup>()!);
        cat.SetCatStyle(Styles[0]);
        Studio.Photograph("cat-awaited");
        Assert.Equal((false, 0), (drawing.HasPicture, group.Alpha));
        AwaitCat();
        Assert.Equal((true, 1), (drawing.HasPicture, group.Alpha));

        cat.SetCatStyle(Styles[1]);
        // The cat is hidden right after the change, so drawing and fade are interrupted. It must
        // still end at full opacity and not stick halfway.
        Studio.Game.Play(0.03);
        cat.Object.SetActive(false);
        Studio.Game.Play(0.5);
        cat.Object.SetActive(true);
        AwaitCat();
        Assert.Equal(1, group.Alpha);

        void AwaitCat()
        {
            Studio.AwaitCats(Canvas);
            Studio.Game.Play(0.3);
        }
    }

    [Fact]
    public void NobodyComesInWithAnotherOnesFace()
    {
        Studio.Game.AddAllManagers();
        var cat = CatVisualSetupUI.Create("cat", Canvas);
        var drawing = cat.Get<CatDrawing>()!;
        drawing.DrawsAhead = true;
        cat.Rect.PlaceFromTop(300, 600, 400, 466);
        cat.SetCatStyle(Styles[0]);
        Studio.AwaitCats(Canvas);
        // The same style may keep its picture, while another style has to drop it before the cat
        // is seen again.
        ComeBackAs(Styles[0]);
        Assert.True(drawing.HasPicture);
        ComeBackAs(Styles[1]);
        Assert.False(drawing.HasPicture);
        Studio.AwaitCats(Canvas);
        Assert.True(drawing.HasPicture);

        void ComeBackAs(CatStyle style)
        {
            cat.Object.SetActive(false);
            cat.SetCatStyle(style);
            cat.Object.SetActive(true);
        }
    }
}
