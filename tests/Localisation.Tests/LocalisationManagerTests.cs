/*
 * Follows the manager through choosing and storing a language, loading its texts, telling
 * listeners, translating, and laying further sets over the base texts. Tests begin in german
 * because the base class names it as the device's language. ForgetUnsaved reads the preferences
 * from the disk again and so takes the place of a restart. OnLanguageChangedEvent is static, so
 * tests that listen take their handlers off again.
 */
using CrumbClub.SaveStore;

namespace CrumbClub.Localisation.Tests;

public sealed class LocalisationManagerTests : LocalisationTest
{
    [Fact]
    public async Task ThePlayersChoiceOutlivesTheGameUntilItIsReset()
    {
        Assert.Equal("german", Manager.CurrentLanguage);
        await Manager.ChangeLanguage("arabic");
        Manager.SaveLanguageSetting();
        Assert.Equal("جاهز؟", Manager.Translate("Ready"));

        // This change is never saved, so after ForgetUnsaved the stored arabic has to win over it.
        await Manager.ChangeLanguage("english");
        ForgetUnsaved();
        await Manager.InitialiseAsync();
        Assert.Equal("arabic", Manager.CurrentLanguage);

        // The reset works at once, without another InitialiseAsync, and on the disk too, since the
        // key is still gone after the preferences are read again.
        Manager.ResetLanguageSetting();
        ForgetUnsaved();
        Assert.Equal("german", Manager.CurrentLanguage);
        Assert.False(PlayerPreferences.Has("Ostrel.Localisation.CurrentLanguage"));
    }

    [Fact]
    public async Task ALanguageWithoutTextsChangesNothing()
    {
        var changes = 0;
        void Count() => changes++;
        LocalisationManager.OnLanguageChangedEvent += Count;

        // The current language isn't loaded again: the answer is false, but no table was tried and
        // so no failure is logged.
        Assert.False(await Manager.LoadAsync("german"));
        Assert.DoesNotContain(Logged, line => line.Contains("successCount"));
        // No table has thai, so the load fails, the german texts stay and no listener is called.
        // Only english further down raises the count to 1.
        Assert.False(await Manager.LoadAsync("thai"));
        Assert.Contains(Logged, line => line.EndsWith("successCount < 1, no successes: 0"));
        await Manager.ChangeLanguage("thai");
        Assert.Equal("Bereit?", Manager.Translate("Ready"));
        Assert.Equal(0, changes);

        Assert.True(await Manager.LoadAsync("english"));
        Assert.Equal(1, changes);
        LocalisationManager.OnLanguageChangedEvent -= Count;
    }

    [Fact]
    public async Task ALabelThatStumblesOverANewLanguageLeavesTheOthersTheirTexts()
    {
        var (faults, texts) = (0, new List<string>());
        Stage.FaultHandler = (_, _) => faults++;
        void Stumble() => throw new InvalidOperationException("There is no room for the text.");
        void Write() => texts.Add(Manager.Translate("Ready"));
        // Stumble is added first, so Write is reached only if an exception in one listener doesn't
        // stop the round.
        LocalisationManager.OnLanguageChangedEvent += Stumble;
        LocalisationManager.OnLanguageChangedEvent += Write;
        try
        {
            Assert.True(await Manager.LoadAsync("english"));
        }
        finally
        {
            LocalisationManager.OnLanguageChangedEvent -= Stumble;
            LocalisationManager.OnLanguageChangedEvent -= Write;
        }
        // One fault and one text. That text equals the present one, so the new language was in
        // place before the listeners were called.
        Assert.Equal((1, Manager.Translate("Ready")), (faults, Assert.Single(texts)));
    }

    [Fact]
    public async Task AStoredLanguageWithoutTextsGivesEnglishAndNoAlarm()
    {
        PlayerPreferences.SetString("Ostrel.Localisation.CurrentLanguage", "filipino");
        // With the old manager gone, Instance gives a new one that starts from the stored key.
        // There are no texts for filipino, so it begins in english.
        Manager.Object.DestroyNow();
        Assert.Equal("english", LocalisationManager.Instance.CurrentLanguage);
        // Drops the lines from the start, so that the last assert speaks only of InitialiseAsync.
        Logged.Clear();
        await LocalisationManager.Instance.InitialiseAsync();
        Assert.Equal("english", LocalisationManager.Instance.CurrentLanguage);
        Assert.Empty(Logged);
    }

    /// <summary>
    /// Null and empty IDs give an empty text, while an unknown ID is shown with a # before it.
    /// Translate leaves placeholders unfilled.
    /// </summary>
    [Theory]
    [InlineData(null, "")]
    [InlineData("", "")]
    [InlineData("NoSuchText", "#NoSuchText")]
    [InlineData("Level", "Stufe {0}")]
    public void Translate(string? id, string text) => Assert.Equal(text, Manager.Translate(id));

    [Fact]
    public void PlaceholdersAreFilledAndATextThatCannotBeFilledIsShownAsItIs()
    {
        Assert.Equal("Stufe 7", Manager.TranslateWithParameter("Level", 7));
        // Neither this call nor the next has a value for {0}. Formatting throws, the manager logs
        // it and returns the raw text, so two lines are expected.
        Assert.Equal("Stufe {0}", Manager.TranslateWithParameter("Level"));
        Assert.Equal("Stufe {0}", Manager.TranslateWithParameter("Level", null));
        Assert.Equal(2, Logged.Count(line => line.Contains("Exception while formatting string id: Level")));
        Assert.Equal("#None", Manager.TranslateWithParameter("None", 7));
    }

    [Fact]
    public async Task LaterTextsRankByTheirOrderAndKeepTheirLanguageWhenTheyLackTheNewOne()
    {
        var languages = Manager.SupportedLanguages;
        Assert.Equal(["arabic", "english", "french", "german", "portuguese", "spanish", "spanish_mexican"], languages);

        var high = Tables("Ready", 5, "german");
        // At order 0 the new text doesn't displace the base text, but the set with order 5 does.
        await Manager.AddLocalizationSetAsync(Tables("Ready", 0, "german", "thai"));
        Assert.Equal("Bereit?", Manager.Translate("Ready"));
        await Manager.AddLocalizationSetAsync(high);
        Assert.Equal("Ready in german", Manager.Translate("Ready"));
        await Manager.AddLocalizationSetAsync(high);
        Assert.Contains(Logged, line => line.EndsWith("Unable to add 'tables5' localization set. Duplication found!"));
        // The first set brought thai along, yet the list of supported languages is still the same
        // object.
        Assert.Same(languages, Manager.SupportedLanguages);

        Assert.True(await Manager.LoadAsync("english"));
        // The set has no english, so it keeps its german text and still outranks the base. Only
        // its removal lets "Ready?" through.
        Assert.Equal("Ready in german", Manager.Translate("Ready"));
        Manager.RemoveLocalizationSet(high);
        Assert.Equal("Ready?", Manager.Translate("Ready"));
    }
}
