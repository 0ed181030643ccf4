/*
 * Draws the row of one power and turns presses of its button into an unlock or a level-up.
 * Initialize hands over the Skill; until then Refresh returns at once, while RefreshUI and the
 * properties that read m_skill need it to be set. Between OnEnable and OnDisable the row listens
 * for changes of skills, generators, balance and language. A new balance touches only the button,
 * while the other changes redraw state and texts through Refresh, some after a check that they
 * concern this row. A press goes to SkillsManager, and the row redraws when the manager announces
 * the result.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>The row of one power: what it does, when it opens, and the button that unlocks and raises it.</summary>
public sealed class SkillInfoUI : Component
{
    private const float c_levelDistance = 18;
    private static readonly Colour s_tooEarly = Colour.Html("#6E5878");

    private Skill? m_skill;

    public UberButton LevelUpButton { get; set; } = null!;

    public Image IconImage { get; set; } = null!;

    /// <summary>The button that fires the power from here.</summary>
    public SkillButtonUI GetSkillButtonUI { get; set; } = null!;

    public GameText SkillNameText { get; set; } = null!;

    public GameText DescriptionText { get; set; } = null!;

    public GameText SkillLevelText { get; set; } = null!;

    public GameText SkillUnlockLevelText { get; set; } = null!;

    /// <summary>The player's level and the one that is needed.</summary>
    public GameText ProgressText { get; set; } = null!;

    public ImageSlicedFilled ProgressBar { get; set; } = null!;

    public SceneObject ProgressBarParent { get; set; } = null!;

    public ClipPlayer Animation { get; set; } = null!;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    private static ClickerBaseGenerator TapGenerator => ClickerEngine.Instance!.BaseClickerGenerator;

    private BuffDefinition Definition => m_skill!.Definition;

    /// <summary>
    /// Reaching the level only opens the row. The power itself stays locked until it is bought, so
    /// IsOpen and IsUnlocked are tested separately throughout.
    /// </summary>
    private bool IsOpen => TapGenerator.Level >= Definition.UnlockLevelByMode;

    /// <summary>
    /// One button serves both purchases, so the price switches with IsUnlocked: the unlock cost
    /// first, then the cost of the next level, worked out from the current one.
    /// </summary>
    private double Price => m_skill!.IsUnlocked ? m_skill.GetLevelUpCost() : m_skill.GetUnlockCost();

    /// <summary>
    /// The row keeps this very object and compares events against it by reference.
    /// SkillsManager.LoadSkills builds new Skill objects, so after it the row needs another call to
    /// follow the new ones.
    /// </summary>
    public void Initialize(Skill skill)
    {
        m_skill = skill;
        RefreshUI();
    }

    /// <summary>
    /// Sets the icon and the currency, which don't depend on level or language, and then everything
    /// that Refresh redraws. There is no null check here, so m_skill must be set first.
    /// </summary>
    public void RefreshUI()
    {
        IconImage.Sprite = VisualDatabasesManager.Instance!.GetIconByID(Definition.IconID);
        LevelUpButton.SetCostCurrency(CurrencyType.Soft);
        RefreshState();
        RefreshDetails();
    }

    public void PlayAnimation(string name, bool stopExisting) => GeneratorRowClips.Play(Animation, name, stopExisting);

    public void StopAnimations() => Animation.Stop();

    protected override void OnEnable()
    {
        App.GameEventManager.OnSkillLevelIncreased += OnSkillChanged;
        App.GameEventManager.OnSkillUnlocked += OnSkillChanged;
        App.GameEventManager.OnGeneratedLevelled += OnGeneratorLevelled;
        App.GameEventManager.OnPrestigeSequenceEnd += Refresh;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent += Refresh;
        LevelUpButton.OnButtonPressed += OnLevelUpPressed;
        Refresh();
    }

    protected override void OnDisable()
    {
        StopAnimations();
        App.GameEventManager.OnSkillLevelIncreased -= OnSkillChanged;
        App.GameEventManager.OnSkillUnlocked -= OnSkillChanged;
        App.GameEventManager.OnGeneratedLevelled -= OnGeneratorLevelled;
        App.GameEventManager.OnPrestigeSequenceEnd -= Refresh;
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent -= Refresh;
        LevelUpButton.OnButtonPressed -= OnLevelUpPressed;
    }

    private void Refresh()
    {
        // OnEnable and the events can come before Initialize, when there is nothing to draw yet.
        if (m_skill is null)
            return;
        RefreshState();
        RefreshDetails();
    }

    /// <summary>
    /// Shows one of two faces: name, description and button once the level is reached, or the lock
    /// text and progress bar before that. Button text and cost are set in both cases, though the
    /// button is hidden in the second.
    /// </summary>
    private void RefreshState()
    {
        var isOpen = IsOpen;
        LevelUpButton.Object.SetActive(isOpen);
        SkillNameText.Object.SetActive(isOpen);
        DescriptionText.Object.SetActive(isOpen);
        SkillUnlockLevelText.Object.SetActive(!isOpen);
        ProgressBarParent.SetActive(!isOpen);
        IconImage.Colour = isOpen ? Colour.White : s_tooEarly;
        if (!isOpen)
        {
            var (level, needed) = (TapGenerator.Level, Definition.UnlockLevelByMode);
            SkillUnlockLevelText.Text = RichTextIconFormatter.FormatLockIcon()
                + LocalizationUtil.GetLocalization("UnlockLevel", UtilStringFormator.FormatNumber(needed));
            // This branch runs only while level is below needed, so the bar is never full here.
            // Level 15 of 60 gives 0.25.
            ProgressBar.FillAmount = (float)(level / needed);
            ProgressText.Text = UtilStringFormator.ValueDivider(
                UtilStringFormator.FormatNumber(level), UtilStringFormator.FormatNumber(needed), withSpaces: true);
        }
        LevelUpButton.SetText(m_skill!.IsUnlocked ? "LevelUp" : "Unlock");
        LevelUpButton.SetCost(Price, shouldUseClickerNumber: true);
        RefreshButton(GeneratorOffer.Balance);
    }

    private void RefreshDetails()
    {
        var skill = m_skill!;
        LocalizationUtil.SetText(SkillNameText, LocalizationUtil.GetNameLocalizationID(Definition.ID));
        // An unlocked power can still have its level hidden, because the row also has to be open
        // in the current mode.
        SkillLevelText.Object.SetActive(skill.IsUnlocked && IsOpen);
        SkillLevelText.Text = LocalizationUtil.GetLocalization("GeneratorLevel", UtilStringFormator.FormatNumber(skill.Level));
        // Comes after the name is set, since the level stands behind it and names differ in
        // length.
        Kit.PutBehind(SkillLevelText, SkillNameText, c_levelDistance);
        // A locked power has no next step to show, so the second line is emptied instead of
        // keeping an old text.
        LevelUpButton.SetSecondaryTextDirectly(
            skill.IsUnlocked ? BuffDescriptionPopulator.GetSkillBuffIncrease(Definition, skill.Level) : "");
        DescriptionText.Text =
            BuffDescriptionPopulator.GetSkillBuffDescription(Definition, skill.Level, DescriptionText.Colour);
    }

    private void RefreshButton(double balance)
    {
        // An exact match is enough: a balance of 500 pays a price of 500. The balance is a
        // parameter so that a wallet event can pass its new amount straight in.
        var canPay = balance >= Price;
        LevelUpButton.SetButtonState(canPay ? ButtonState.CTA : ButtonState.Disabled);
        if (LevelUpButton.UINotificationHandler is not { } badges)
            return;
        // The two badges exclude each other through IsUnlocked: one stands for an affordable
        // level-up, the other for an affordable first unlock, which also needs the row to be open.
        badges.ToggleNotificationType(UINotificationType.Exlamation, canPay && m_skill!.IsUnlocked);
        badges.ToggleNotificationType(UINotificationType.New, canPay && !m_skill!.IsUnlocked && IsOpen);
    }

    private void OnLevelUpPressed()
    {
        var skills = ClickerEngine.Instance!.SkillsManager;
        if (m_skill!.IsUnlocked)
        {
            // A refused purchase returns false and leaves the row as it was, without clip or
            // sound. After a success nothing is redrawn here, because OnSkillChanged has that
            // task.
            if (!skills.LevelSkill(m_skill))
                return;
            PlayAnimation(GeneratorRowClips.SkillLevelUp, stopExisting: true);
            AudioManager.PlayOneShot("rewards/level-up");
        }
        else if (skills.UnlockSkill(m_skill))
        {
            PlayAnimation(GeneratorRowClips.SkillUnlock, stopExisting: true);
            AudioManager.PlayOneShot("rewards/unlock");
        }
    }

    private void OnCurrencyUpdated(CurrencyType type, double previous, double owned)
    {
        // Prices are in the soft currency, and a new balance changes neither texts nor cost, so
        // the button alone is updated.
        if (type == CurrencyType.Soft && m_skill is not null)
            RefreshButton(owned);
    }

    private void OnSkillChanged(Skill skill)
    {
        if (ReferenceEquals(skill, m_skill))
            Refresh();
    }

    private void OnGeneratorLevelled(BaseGenerator generator, double levels)
    {
        // Only the tap generator's level decides whether the row is open; the other generators
        // don't matter here.
        if (ReferenceEquals(generator, TapGenerator))
            Refresh();
    }
}
