/*
 * This walks through the choice of a cat and the cat creator and takes four photographs for each
 * combination of width and language. Without the variable PICTURES the test returns at once and
 * passes.
 */
using CrumbClub.Game.Items;

namespace CrumbClub.Game;

/// <summary>Photographs of the screens that make the player's cat. Name a folder in the variable PICTURES to get them.</summary>
[Collection("Screen")]
public sealed class CatScreenPictures
{
    public static TheoryData<int, string> Views => new()
    {
        { 1080, "english" }, { 540, "english" }, { 540, "german" }, { 540, "arabic" }
    };

    [Theory]
    [MemberData(nameof(Views))]
    public void TheChoiceAndTheCreator(int width, string language)
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is null)
            return;
        // The height follows as 16:9, so 540 gives 960. The clicks are the same for both widths,
        // so they are in layout units and not in pixels of the picture.
        using var studio = new ScreenStudio(width, width * 16 / 9, language);
        studio.Game.AddAllManagers();
        var choice = studio.Stage.LoadNow(new CatSelectionScene());
        studio.AwaitCats(choice);
        studio.Game.Play(2);
        studio.Photograph($"choice-{width}-{language}");
        studio.Click(790, 1660);
        studio.Game.Play(0.5);
        studio.Photograph($"chosen-{width}-{language}");

        choice.DestroyNow();
        var creator = studio.Stage.LoadNow(new CatCreatorScene());
        studio.AwaitCats(creator);
        studio.Game.Play(0.5);
        studio.Photograph($"creator-{width}-{language}");
        studio.Click(950, 770);
        studio.Click(400, 960);
        studio.AwaitCats(creator);
        studio.Game.Play(0.5);
        studio.Photograph($"patterns-{width}-{language}");
    }
}
