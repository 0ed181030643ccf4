/*
 * Sends presses at three buttons through the tutorial's input gate and notes in m_pressed which
 * ones get through. The single test runs from free input over a forced A to a back key that
 * presses B, and each stage builds on the state the last one left.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Tutorial;

public sealed class InputGateTests : ScreenTest
{
    private readonly List<string> m_pressed = [];

    [Fact]
    public void OnlyTheButtonThatALessonPointsAtCanBePressedAndOnlyOnce()
    {
        var (a, b, nameless) = (Add("A", 200), Add("B", 500), Add(null, 800));
        Assert.Same(a, TutorialManager.ForcedButton("A"));
        Press(a, b, nameless);
        Assert.Equal("A B -", string.Join(' ', m_pressed));

        m_pressed.Clear();
        // An ID that no button carries must not close the gate, since then nothing could open it
        // by a press.
        TutorialManager.StartForcedInput("missing", darken: true);
        Assert.False(TutorialManager.ForcedInput);
        TutorialManager.StartForcedInput("A", darken: true);
        Assert.True(TutorialManager.CanPress(a));
        Assert.False(TutorialManager.CanPress(nameless));
        // Five presses leave one entry: B and the nameless button are refused, A counts once, and
        // even B stays refused after it.
        Press(b, nameless, a, a, b);
        Assert.Equal("A", string.Join(' ', m_pressed));

        TutorialManager.BlockInput(false);
        TutorialManager.StartForcedInput("B", darken: true);
        // Escape presses the forced button, but not while this flag is set or while the button
        // costs 40 Premium. Only the free state lets B through.
        b.TutorialButtonID!.IgnoreBackButton = true;
        Studio.Press(Key.Escape);
        Assert.Equal("A", string.Join(' ', m_pressed));
        b.TutorialButtonID.IgnoreBackButton = false;
        b.SetCostCurrency(CurrencyType.Premium);
        b.SetCost(40, shouldUseClickerNumber: false);
        Studio.Press(Key.Escape);
        Assert.Equal("A", string.Join(' ', m_pressed));
        b.SetFreeState();
        Studio.Press(Key.Escape);
        Assert.Equal("A B", string.Join(' ', m_pressed));
        TutorialManager.BlockInput(false);
    }

    private static void Press(params ReadOnlySpan<UberButton> buttons)
    {
        foreach (var button in buttons)
            button.Button.Press();
    }

    private UberButton Add(string? id, float y)
    {
        var place = Kit.Area(Canvas, 0, 0, 1080, 1920);
        // Kept off until the ID and the handler are in place, so the button first becomes active
        // complete.
        place.SetActive(false);
        var button = Kit.Button(place, 300, y, 400, 140);
        if (id is not null)
            Kit.Teach(button, id);
        button.OnButtonPressed += () => m_pressed.Add(id ?? "-");
        place.SetActive(true);
        return button;
    }
}
