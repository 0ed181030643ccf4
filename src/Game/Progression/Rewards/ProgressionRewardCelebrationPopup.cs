using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.Services;

namespace CrumbClub.Game.Progression;

/// <summary>Shows a piece of clothing that the player has just got. Any screen can have one on a canvas of its own.</summary>
public sealed class ProgressionRewardCelebrationPopup : NestedPopup
{
    private Celebration m_celebration = null!;
    private ItemPicture m_icon = null!;
    private SceneObject m_bonus = null!;
    private double m_starLevel;

    /// <summary>The screen on which the piece was chosen, if any. It closes with this popup.</summary>
    public ProgressionRewardScreen? ProgressionRewardScreen { get; set; }

    public UberButton ClaimButton => m_celebration.Button;

    /// <summary>Tells that the piece can only be won at parties.</summary>
    public SceneObject LimitedEditionCallout { get; private set; } = null!;

    public CollectionBonusIncreaseUI CollectionBonusIncreaseUI { get; private set; } = null!;

    /// <summary>A closed popup over everything else on a canvas.</summary>
    public static ProgressionRewardCelebrationPopup Create(SceneObject canvas)
    {
        var celebration = Celebration.Create(canvas, LocalizationIDs.NewItem);
        var popup = CreateFor<ProgressionRewardCelebrationPopup>(celebration.Object);
        popup.m_celebration = celebration;
        popup.Build(celebration);
        Kit.Teach(celebration.Button, "NewItemClaim");
        return popup;
    }

    /// <summary>Shows the piece of a reward that was paid.</summary>
    public void Open(RewardDefinition reward)
    {
        if (App.DefinitionManager.GetItemDatabase().GetDefinitionByID(reward.ItemID) is not { } item)
            return;
        Open(item, (int)(reward.ItemStarLevel < 0 ? item.StartingStarLevel : reward.ItemStarLevel));
        LimitedEditionCallout.SetActive(false);
    }

    public void Open(ItemDefinition definition, int starLevel)
    {
        m_starLevel = starLevel;
        m_icon.Show(definition.ID);
        LimitedEditionCallout.SetActive(definition.EventOnly);
        Fill(definition);
        OpenScreen();
        AudioManager.PlaySting(Stings.Prize);
    }

    public override bool BackButtonPressed()
    {
        OnClaimButtonPressed();
        return true;
    }

    protected override void AddEvents() => ClaimButton.OnButtonPressed += OnClaimButtonPressed;

    protected override void RemoveEvents() => ClaimButton.OnButtonPressed -= OnClaimButtonPressed;

    private void OnClaimButtonPressed()
    {
        if (ProgressionRewardScreen is { } choice)
            choice.CloseAll();
        else
            CloseScreen();
    }

    private void Fill(ItemDefinition item)
    {
        LocalizationUtil.SetText(m_celebration.Name, LocalizationUtil.GetNameLocalizationID(item.ID));
        ItemTexts.WriteStars(m_celebration.Stars, m_starLevel);
        var sentence = m_celebration.Sentence;
        sentence.Text = ItemTexts.Effect(item, m_starLevel, isForFriend: false, sentence.Colour);
        CollectionBonusIncreaseUI.SetCollectionBonusText(item);
        m_bonus.SetActive(
            CollectionBonusIncreaseUI.CollectionBonusBefore.Text != CollectionBonusIncreaseUI.CollectionBonusAfter.Text);
    }

    private void Build(Celebration celebration)
    {
        var subject = celebration.Subject;
        Kit.Picture(subject, 50, 398, 800, 225, "world/cushion");
        m_icon = ItemPicture.Add(subject, 450, 242, 470);
        m_icon.Stands = true;

        LimitedEditionCallout = PartyBadge.Add(celebration.Object, 415, 352);

        m_bonus = Kit.Area(celebration.Object, 140, 1416, 800, 60, "Bonus");
        var look = new TextLook(TextLook.Body, Colour.White);
        CollectionBonusIncreaseUI = m_bonus.Add<CollectionBonusIncreaseUI>();
        CollectionBonusIncreaseUI.CollectionBonusBefore =
            Kit.Label(m_bonus, 0, 0, 360, 60, look, alignment: Alignment.MiddleRight);
        Kit.Icon(m_bonus, 400, 30, 40, "icon_arrow_right");
        CollectionBonusIncreaseUI.CollectionBonusAfter =
            Kit.Label(m_bonus, 440, 0, 360, 60, look, alignment: Alignment.MiddleLeft);
    }
}
