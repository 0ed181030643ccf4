using System.Globalization;
using CrumbClub.Core;
using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Social;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>How the game sounds and speaks, where its copy goes, and who made it.</summary>
public sealed class SettingsScreen : ScreenBase
{
    private bool m_isQuiet;
    private string m_step = "";
    private bool m_isSaving;

    public UberButton InboxButton { get; set; } = null!;

    public UberButton LanguageButton { get; set; } = null!;

    public UberButton GameServicesButton { get; set; } = null!;

    public UberButton CreditsButton { get; set; } = null!;

    public UberButton CsButton { get; set; } = null!;

    public UberButton MoreGamesButton { get; set; } = null!;

    public UberButton PrivacyButton { get; set; } = null!;

    public UberButton TermsButton { get; set; } = null!;

    /// <summary>The versions of the tables and split tests in use.</summary>
    public GameText ABTestIDText { get; set; } = null!;

    public LanguagePickerPopup LanguagePicker { get; set; } = null!;

    /// <summary>Dances while there is music.</summary>
    public CatVisualSetupUI Cat { get; set; } = null!;

    public ParticleSystem Notes { get; set; } = null!;

    private static string Versions
    {
        get
        {
            var data = DefinitionManager.Instance;
            var tests = data.GetSplitTestDatabase();
            return StringUtils.Format(
                "T{0}-R{1}-A{2}-O{3}-C{4}-W{5}",
                data.GetTutorialFeatureUnlockDatabase().FunnelVersion, data.GetRewardDatabase().VersionNumber,
                tests.FeatureAdSkipTickets ? 1 : 0, tests.OnlineOnly ? 1 : 0,
                data.GetCostDatabase().Version, data.GetWorldProgressionDatabase().Version);
        }
    }

    public override bool BackButtonPressed()
    {
        CloseScreen();
        return true;
    }

    protected override void AddEvents()
    {
        InboxButton.OnButtonPressed += OpenInbox;
        LanguageButton.OnButtonPressed += LanguagePicker.OpenScreen;
        GameServicesButton.OnButtonPressed += OnGameServicesClicked;
        CreditsButton.OnButtonPressed += OpenCredits;
        CsButton.OnButtonPressed += OpenCustomerSupport;
        MoreGamesButton.OnButtonPressed += OnMoreGames;
        PrivacyButton.OnButtonPressed += OpenPrivacyPolicy;
        TermsButton.OnButtonPressed += OpenTermsOfUse;
        LocalisationManager.OnLanguageChangedEvent += ShowLanguage;
        if (InboxManager.Instance is not { } inbox)
            return;
        inbox.OnUpdateUnseenMessages += UpdateNotification;
        UpdateNotification(inbox.UnseenMessagesAmount());
    }

    protected override void RemoveEvents()
    {
        InboxButton.OnButtonPressed -= OpenInbox;
        LanguageButton.OnButtonPressed -= LanguagePicker.OpenScreen;
        GameServicesButton.OnButtonPressed -= OnGameServicesClicked;
        CreditsButton.OnButtonPressed -= OpenCredits;
        CsButton.OnButtonPressed -= OpenCustomerSupport;
        MoreGamesButton.OnButtonPressed -= OnMoreGames;
        PrivacyButton.OnButtonPressed -= OpenPrivacyPolicy;
        TermsButton.OnButtonPressed -= OpenTermsOfUse;
        LocalisationManager.OnLanguageChangedEvent -= ShowLanguage;
        if (InboxManager.Instance is { } inbox)
            inbox.OnUpdateUnseenMessages -= UpdateNotification;
    }

    protected override void RefreshScreen()
    {
        ABTestIDText.Text = Versions;
        Cat.ShowDressed(ClickerEngine.Instance?.BaseClickerGenerator);
        ShowLanguage();
        Dance();
    }

    /// <summary>Volumes are kept with the saved game.</summary>
    protected override void ScreenClosed() => ProfileManager.SaveProfile(instant: false);

    protected override void OnUpdate()
    {
        if (AudioManager.Instance.MusicMute != m_isQuiet || !Cat.Get<ClipPlayer>()!.IsPlaying(m_step))
            Dance();
        var isSaving = GameCloudSaveManager.Instance.IsAwaited;
        if (isSaving != m_isSaving)
            GameServicesButton.SetSpinner(m_isSaving = isSaving);
    }

    private void UpdateNotification(int unseenAmount)
    {
        var badges = InboxButton.UINotificationHandler!;
        badges.ToggleNotificationType(UINotificationType.Exlamation, unseenAmount == 1);
        badges.SetNotificationValue(UINotificationType.Number, unseenAmount.ToString(CultureInfo.InvariantCulture));
        badges.ToggleNotificationType(UINotificationType.Number, unseenAmount > 1);
    }

    private static void OpenInbox() => SceneStateManager.Instance?.Load(SceneName.Inbox);

    private static void OpenCredits() => SceneStateManager.Instance?.Load(SceneName.Credits);

    private static void OnGameServicesClicked() => GameCloudSaveManager.Instance.SaveToCloudFolder();

    private static void OpenCustomerSupport() => UtilURL.OpenURL(Links.CustomerSupport());

    private static void OpenPrivacyPolicy() => UtilURL.OpenURL(Links.PrivacyPolicy());

    private static void OpenTermsOfUse() => UtilURL.OpenURL(Links.TermsOfUse());

    private static void OnMoreGames() => UtilURL.OpenURL(Links.MoreGames());

    private void ShowLanguage() =>
        LanguageButton.SetSecondaryTextDirectly(LocalisationManager.Instance.CurrentLanguageDetails.Title);

    /// <summary>Dances to the music, one movement after the other, and sleeps while there is none.</summary>
    private void Dance()
    {
        m_isQuiet = AudioManager.Instance.MusicMute;
        m_step = m_isQuiet ? CatClips.Sleep : m_step == CatClips.Cheer ? CatClips.Cheer2 : CatClips.Cheer;
        Cat.Get<ClipPlayer>()!.CrossFade(m_step, 0.1f);
        Notes.Object.SetActive(!m_isQuiet);
    }
}
