/*
 * Puts localisation components on scene objects and checks that text, alignment, visibility and
 * mirroring follow the language. The base class starts in german, and the tests switch with
 * Manager.ChangeLanguage. The constructor gives each test a fresh label with a SmartText, which
 * most components here write to or turn.
 */
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Localisation.Tests;

public sealed class LocalisedComponentsTests : LocalisationTest
{
    private readonly SceneObject m_label;
    private readonly SmartText m_text;

    public LocalisedComponentsTests()
    {
        m_label = new SceneObject("Label", hasArea: true);
        m_text = m_label.Add<SmartText>();
    }

    [Fact]
    public async Task ALabelFollowsTheLanguageAndCatchesUpAfterItsSleep()
    {
        m_text.Text = "Ready";
        var localised = m_label.Add<LocaliseSmartText>();
        // Takes the text already on the label, "Ready", as its key and shows the translation at
        // once.
        localised.SetDefaultKey();
        Assert.Equal("Bereit?", m_text.Text);
        Stage.Step();

        await Manager.ChangeLanguage("english");
        Assert.Equal("Ready?", m_text.Text);
        // A label that is off misses the change to arabic and keeps its English text until it is
        // switched on again.
        m_label.SetActive(false);
        await Manager.ChangeLanguage("arabic");
        Assert.Equal("Ready?", m_text.Text);
        m_label.SetActive(true);
        Assert.Equal("جاهز؟", m_text.Text);

        localised.SetText("Level", 3);
        // Setting Parameters alone doesn't redraw, so the 3 stays on show. UpdateParameters stores
        // the value and writes the text.
        localised.Parameters = [4];
        Assert.Equal("المستوى 3", m_text.Text);
        localised.UpdateParameters(5);
        Assert.Equal("المستوى 5", m_text.Text);
        localised.SetText("Ready");
        Assert.Equal("جاهز؟", m_text.Text);
        localised.Key = "";
        Assert.Equal("", m_text.Text);
    }

    [Fact]
    public async Task ReplacementsGoLastToFirstAndCapitalsSpareTheMarkup()
    {
        await Manager.ChangeLanguage("english");
        // The label stays off for the whole test, so what it shows comes from the direct calls to
        // SetText and Localise.
        m_label.SetActive(false);
        var localised = m_label.Add<LocaliseSmartText>();
        localised.Capitalise = true;
        // The last rule runs first: "lucky" becomes the translation of the key "Go", X becomes A,
        // and A becomes B. Run from first to last, X would end as A. The rule with an empty
        // pattern does nothing.
        localised.AddReplacement("A", "B", false);
        localised.AddReplacement("X", "A", false);
        localised.AddReplacement("", "never", false);
        localised.AddReplacement("lucky", "Go", true);

        localised.SetText("weekly_event_name", "X lucky <c=gold>1 < 2</c>");

        // Capitals reach "EAT!" but not the tag, and the lone < between 1 and 2 isn't taken for
        // markup.
        Assert.Equal("B EAT! <c=gold>1 < 2</c>", m_text.Text);
        localised.RemoveReplacement("X");
        localised.Localise();
        Assert.Equal("X EAT! <c=gold>1 < 2</c>", m_text.Text);
    }

    /// <summary>
    /// Only the side changes and the height stays: UpperCentre becomes UpperRight in german and
    /// UpperLeft in arabic. The last row shows that the mode overrules an authored side.
    /// </summary>
    [Theory]
    [InlineData(JustifyModes.LeftAlignedInEnglish, Alignment.MiddleCentre, Alignment.MiddleLeft, Alignment.MiddleRight)]
    [InlineData(JustifyModes.RightAlignedInEnglish, Alignment.UpperCentre, Alignment.UpperRight, Alignment.UpperLeft)]
    [InlineData(JustifyModes.RightAlignedInEnglish, Alignment.LowerLeft, Alignment.LowerRight, Alignment.LowerLeft)]
    public async Task TextsKeepToTheSideWhereTheLanguageBegins(
        JustifyModes mode, Alignment authored, Alignment german, Alignment arabic)
    {
        m_text.Alignment = authored;
        m_label.SetActive(false);
        m_label.Add<JustifyByLanguageDirection>().JustifyMode = mode;
        m_label.SetActive(true);
        Assert.Equal(german, m_text.Alignment);
        await Manager.ChangeLanguage("arabic");
        Assert.Equal(arabic, m_text.Alignment);
    }

    [Fact]
    public async Task ObjectsTurnAndShowWithTheLanguage()
    {
        m_label.Add<MirrorForRtl>();
        var hint = new SceneObject("Hint");
        // Setting the languages hides the hint at once. Hidden as it is, it must still hear of the
        // change to arabic to come back.
        hint.Add<ShowForSpecificLanguage>().WhichLanguages = ["arabic"];
        Assert.False(hint.ActiveSelf);

        await Manager.ChangeLanguage("arabic");
        Assert.True(hint.ActiveSelf);
        // Switching off and on must not mirror a second time, which would bring the scale back to
        // 1.
        m_label.SetActive(false);
        m_label.SetActive(true);
        Assert.Equal(-1, m_label.Transform.LocalScale.X);

        await Manager.ChangeLanguage("english");
        Assert.False(hint.ActiveSelf);
        Assert.Equal(1, m_label.Transform.LocalScale.X);
    }

    [Fact]
    public void AValueBecomesWordsWhenItIsShown()
    {
        // A plain string turns into a value with that key, and the lookup happens when the value
        // is read as a string.
        LocalisedValue value = "Ready";
        Assert.Equal("Bereit?", value);
        Assert.Equal("Stufe 2", new LocalisedValue("Level", [2]).ToString());
        Assert.False(new LocalisedValue("").IsValid());
    }
}
