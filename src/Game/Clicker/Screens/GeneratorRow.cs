using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Localisation;
using CrumbClub.Services;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>What the rows of the player's cat and of hired cats have in common: who it is, its level and a button that raises it.</summary>
public abstract class GeneratorRow : ScrollGridObject
{
    private const string c_levelUp = "LevelUp";
    private const string c_levelUpMulti = "LevelUpMulti";
    private const string c_levelUpSmallSFX = "rewards/purchase";
    private const string c_levelUpMediumSFX = "rewards/level-up";
    private const string c_levelUpLargeSFX = "rewards/level-up-large";
    private const string c_multiplierGainedSFX = "rewards/milestone";
    private const double c_mediumLevels = 10;
    private const double c_largeLevels = 50;

    private double m_promised;
    private double m_gained;

    public CatPortrait Portrait { get; set; } = null!;

    public UberButton PortraitButton { get; set; } = null!;

    public UberButton MainButton { get; set; } = null!;

    public GameText NameText { get; set; } = null!;

    public GameText LevelText { get; set; } = null!;

    /// <summary>Progress to the level that multiplies the cat's output.</summary>
    public ImageSlicedFilled MultiplierProgressionBar { get; set; } = null!;

    /// <summary>They fly from the bar when it is full.</summary>
    public ParticleSystem Stars { get; set; } = null!;

    /// <summary>Floating text that says how much output the last press has added.</summary>
    public FloatingTextAnimator Gain { get; set; } = null!;

    public ClipPlayer Animation { get; set; } = null!;

    protected abstract BaseGenerator? Shown { get; }

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    public void PlayAnimation(string name, bool stopExisting) => GeneratorRowClips.Play(Animation, name, stopExisting);

    public void StopAnimations()
    {
        Animation.Stop();
        Stars.Object.SetActive(false);
        Gain.Object.SetActive(false);
    }

    /// <summary>Fills in everything.</summary>
    public abstract void RefreshUI();

    protected abstract void RefreshDetails();

    protected abstract void RefreshCostUI();

    protected abstract void OnMainButtonPressed();

    protected abstract void OnPortraitPressed();

    protected abstract void OnCurrencyUpdated(CurrencyType type, double previous, double owned);

    /// <summary>Offers levels for coins. Returns how many.</summary>
    protected double OfferLevels(BaseGenerator generator)
    {
        var levels = GeneratorOffer.LevelsShown(generator);
        var cost = generator.GetMultiBuyCost(levels, useLevelCap: true);
        MainButton.SetButtonState(cost <= GeneratorOffer.Balance ? ButtonState.Standard : ButtonState.Disabled);
        MainButton.SetCostCurrency(CurrencyType.Soft);
        MainButton.SetCost(cost, shouldUseClickerNumber: true);
        if (GeneratorOffer.IsSingle)
            MainButton.SetText(c_levelUp);
        else
            MainButton.SetText(c_levelUpMulti, UtilStringFormator.FormatNumber(levels));
        return levels;
    }

    /// <summary>Tells on the button how much more the cat will eat.</summary>
    protected void Promise(double increase)
    {
        m_promised = increase;
        MainButton.SetSecondaryText("PlusValue", FormatFood(increase, MainButton.SecondaryText!.Colour));
    }

    protected static string FormatFood(double amount, Colour colour) =>
        RichTextIconFormatter.FormatFoodIcon(UtilStringFormator.FormatOutput(amount), false, colour);

    protected override void OnEnable()
    {
        App.GameEventManager.OnGeneratedLevelled += OnGeneratorLevelled;
        App.GameEventManager.OnGeneratorBuffPurchased += OnGeneratorBuffPurchased;
        App.UIEventManager.OnMultiBuyChanged += OnMultiBuyChanged;
        Wallet.OnCurrencyUpdated += OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent += OnLanguageChanged;
        MainButton.OnButtonPressed += Press;
        PortraitButton.OnButtonPressed += OnPortraitPressed;
        OnLanguageChanged();
    }

    protected override void OnDisable()
    {
        StopAnimations();
        App.GameEventManager.OnGeneratedLevelled -= OnGeneratorLevelled;
        App.GameEventManager.OnGeneratorBuffPurchased -= OnGeneratorBuffPurchased;
        App.UIEventManager.OnMultiBuyChanged -= OnMultiBuyChanged;
        Wallet.OnCurrencyUpdated -= OnCurrencyUpdated;
        LocalisationManager.OnLanguageChangedEvent -= OnLanguageChanged;
        MainButton.OnButtonPressed -= Press;
        PortraitButton.OnButtonPressed -= OnPortraitPressed;
    }

    protected virtual void OnGeneratorBuffPurchased(BaseGenerator generator)
    {
        if (Shown is null)
            return;
        RefreshDetails();
        RefreshCostUI();
    }

    private void Press()
    {
        // The purchase refreshes the button and with it `m_promised`, so remember what was promised for this one.
        m_gained = m_promised;
        OnMainButtonPressed();
        m_gained = 0;
    }

    private void OnGeneratorLevelled(BaseGenerator generator, double levels)
    {
        if (Shown is null)
            return;
        // The own cat's bites grow with its friends.
        RefreshDetails();
        if (ReferenceEquals(generator, Shown))
            Celebrate(generator, levels);
        RefreshCostUI();
    }

    private void Celebrate(BaseGenerator generator, double levels)
    {
        PlayAnimation(GeneratorRowClips.LevelUp, stopExisting: true);
        if (m_gained > 0)
            Gain.Trigger(LocalizationUtil.GetLocalization("PlusValue", FormatFood(m_gained, KitColours.Gain)));
        if (generator.GetOutputMultiplierDifference(generator.Level, generator.Level - levels) > 0)
        {
            PlayAnimation(GeneratorRowClips.LevelUpMilestone, stopExisting: true);
            Portrait.Play(CatClips.Cheer);
            Stars.Object.SetActive(false);
            Stars.Object.SetActive(true);
            AudioManager.PlayOneShot(c_multiplierGainedSFX);
        }
        else
        {
            AudioManager.PlayOneShot(levels switch
            {
                < c_mediumLevels => c_levelUpSmallSFX,
                < c_largeLevels => c_levelUpMediumSFX,
                _ => c_levelUpLargeSFX
            });
        }
    }

    private void OnMultiBuyChanged(double value)
    {
        if (Shown is not null)
            RefreshCostUI();
    }

    private void OnLanguageChanged()
    {
        if (Shown is not null)
            RefreshUI();
    }
}
