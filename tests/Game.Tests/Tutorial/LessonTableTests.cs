/*
 * Walks through the lesson table and checks that its steps name things that exist and that its
 * lines can be read in each supported language. StepsOf flattens a lesson's sections into one
 * list, on which both tests build, and Check looks up the names that a step carries in the other
 * tables. The field m_game starts a game before each test, and the tables are then read through
 * the static App.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;

namespace CrumbClub.Game.Tutorial;

/// <summary>A wrong name in the table would keep players from their game for ever: after a restart the same step comes again.</summary>
[Collection("Screen")]
public sealed partial class LessonTableTests : IDisposable
{
    private readonly TestGame m_game = new();

    private static TutorialStepDatabase Table => App.DefinitionManager.GetTutorialStepDatabase();

    /// <summary>
    /// Ordinary and contextual lessons together, so both kinds face the same checks.
    /// </summary>
    private static IEnumerable<TutorialStepSequence> All => [.. Table.TutorialStepSequences, .. Table.ContextualStepSequences];

    /// <summary>
    /// The test runner asks for this before a test object exists, so the languages come from the
    /// resource and not from a running game.
    /// </summary>
    public static TheoryData<string> Languages => [.. LocalisationBaseManifest.LoadResource()!.SupportedLanguages];

    [Fact]
    public void EveryStepCanBeTaken()
    {
        // A lesson lost in loading would simply be missing from the loop below, so the count
        // catches it. Whoever adds a lesson has to raise the number.
        Assert.Equal(22, Table.TutorialStepSequences.Count);
        Assert.True(Table.GetFinalNufStepNumber() > 0, "Nobody can tell when the first lessons are over.");
        foreach (var lesson in All)
        {
            var steps = StepsOf(lesson);
            foreach (var step in steps)
                Check(lesson, step);
            if (lesson.After is { } before)
                Assert.NotNull(Table.GetTutorialStepSequenceByID(before));

            // The fight's end comes before the trophy's landing, and both before anybody speaks.
            var order = steps.ConvertAll(static step => step switch
            {
                TutorialStepWaitForBossEndSequence => 0,
                TutorialStepWaitForTrophy => 1,
                _ => 2
            });
            // Order sorts a copy, so equality means that the ranks never fall: 0 1 2 2 passes and
            // 2 0 fails. A lesson with neither wait has only twos and passes.
            Assert.Equal(order.Order(), order);

            // FindIndex gives -1 for a lesson that never blocks saving. For the others the search
            // starts at the first block, so a step that ends the pause before it doesn't count.
            var blocks = steps.FindIndex(static step => step is TutorialStepBlockSave);
            if (blocks >= 0)
                Assert.Contains(steps[blocks..], static step => step is TutorialStepPauseGame { PauseGame: false });
        }
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryLineIsTranslatedAndShort(string language)
    {
        var path = Path.Combine(AppContext.BaseDirectory, "content", "strings", "BaseLocalisation", $"strings_{language}.json");
        using var texts = JsonDocument.Parse(File.ReadAllText(path));
        // An open dialogue gives one line and a sequence gives several. Other steps, among them
        // dialogue steps in another state, give none.
        var lines = All.SelectMany(StepsOf).SelectMany(static step => step switch
        {
            TutorialStepDialogue { State: DialogueState.Open } said => [said.Dialogue],
            TutorialStepDialogueSequence said => said.DialogueSequence,
            _ => []
        }).ToList();
        // Without this the loop would pass on an empty list, should the filter above stop finding
        // lines.
        Assert.True(lines.Count > 40);
        foreach (var line in lines)
        {
            Assert.True(texts.RootElement.TryGetProperty(line.CharacterName, out _), line.CharacterName);
            Assert.True(texts.RootElement.TryGetProperty(line.Dialogue, out var text), line.Dialogue);
            Assert.InRange(text.GetString()!.Length, 5, 110);
            Assert.True(SentenceEnd().Count(text.GetString()!) <= 2, $"Nobody reads so much at a time: {text}");
        }
    }

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// One match is a whole run of end marks before a space or the end of the text. "Wait...
    /// what?!" therefore counts as two sentences, and the point in "1.5" as none.
    /// </summary>
    [GeneratedRegex(@"[.!?؟]+(?=\s|$)")]
    private static partial Regex SentenceEnd();

    private static List<TutorialStep> StepsOf(TutorialStepSequence lesson) =>
        [.. lesson.SequenceSections.SelectMany(static section => section.Sequence)];

    private static void Check(TutorialStepSequence lesson, TutorialStep step)
    {
        Assert.True(step.GetType() != typeof(TutorialStep), $"{lesson.ID} has a step that nobody knows.");
        var data = App.DefinitionManager;
        // Looked up by name, so a new kind of step with a public InputID is covered without a case
        // below. A null ID or a missing property skips the check.
        if (step.GetType().GetProperty("InputID")?.GetValue(step) is string button)
            Assert.True(Table.Buttons.ContainsKey(button), $"{lesson.ID} points at {button}.");
        switch (step)
        {
            case TutorialStepCurrencyGift gift:
                Assert.True(gift.CurrencyValue > 0, lesson.ID);
                break;
            case TutorialStepAddMission mission:
                Assert.NotNull(data.GetMissionDatabase().GetDefinitionByID(mission.MissionID));
                break;
            case TutorialStepFreeFomoItems shelf:
                CheckPieces(shelf.FomoItemIDs, shelf.StarLevels);
                break;
            case TutorialStepSetDonutFOMOStore shelf:
                CheckPieces(shelf.FomoItemIDs, shelf.FomoItemStarLevels);
                Assert.NotNull(data.GetCostByID(shelf.CostID));
                break;
        }
    }

    private static void CheckPieces(List<string> pieces, List<int> stars)
    {
        // Each piece needs a star level at the same place in the other list.
        Assert.Equal(pieces.Count, stars.Count);
        Assert.InRange(pieces.Count, 1, 3);
        Assert.All(pieces, static piece => Assert.NotNull(App.DefinitionManager.GetItemDatabase().GetDefinitionByID(piece)));
    }
}
