using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Clicker;

/// <summary>Shows one hired cat, or one that could be hired, with its tricks. The next trick is taught here.</summary>
public sealed class IdleGeneratorDetailsPopup : NestedPopup
{
    /// <summary>Space above the first trick, whose badge sticks out of its row.</summary>
    internal const float RoomForBadge = 24;

    /// <summary>The tricks up to here are seen without scrolling.</summary>
    private const int c_firstBuffBelow = 4;

    private readonly List<IdleGeneratorBuffUI> m_idleBuffGeneratorUIs = [];
    private IdleBaseGenerator? m_generator;
    private GeneratorDefinition? m_generatorDefinition;

    public GameText GeneratorLevelText { get; set; } = null!;

    public GameText GeneratorLevelCapText { get; set; } = null!;

    public GameText GeneratorOutputText { get; set; } = null!;

    public GameText GeneratorIdlePopupAutoDescText { get; set; } = null!;

    public CatPortrait CatPortrait { get; set; } = null!;

    /// <summary>Shown for a cat that isn't hired yet.</summary>
    public SceneObject PremiumFanParent { get; set; } = null!;

    public SceneObject OwnedFanDetailsParent { get; set; } = null!;

    public ScrollView BuffScrollRect { get; set; } = null!;

    /// <summary>Rows are copied from it and stand in a column.</summary>
    public IdleGeneratorBuffUI IdleBuffGeneratorUITemplate { get; set; } = null!;

    /// <summary>Shows a cat that isn't hired yet.</summary>
    public void Populate(GeneratorDefinition definition)
    {
        (m_generator, m_generatorDefinition) = (null, definition);
        HeaderText!.Text = LocalizationUtil.GetNameLocalization(definition.ID);
        PremiumFanParent.SetActive(true);
        OwnedFanDetailsParent.SetActive(false);
        if (VisualDatabasesManager.Instance!.GetIdleCatStyles().Find(style => style.ID == definition.ID) is { } style)
            CatPortrait.Cat.ShowCharacter(style);
        CatPortrait.Ground = definition.Index;
        PopulateIdleGeneratorBuffUI(-1);
        OpenScreen();
        BuffScrollRect.VerticalNormalisedPosition = 1;
        CatPortrait.Live();
    }

    /// <summary>Shows a hired cat.</summary>
    /// <param name="newBuffIndex">The trick it has just learnt, or -1.</param>
    public void Populate(IdleBaseGenerator generator, int newBuffIndex)
    {
        m_generator = generator;
        PremiumFanParent.SetActive(false);
        OwnedFanDetailsParent.SetActive(true);
        PopulateIdleGeneratorBuffUI(newBuffIndex);
        PopulateHeader();
        CatPortrait.Show(generator);
        OpenScreen();
        if (newBuffIndex >= 0)
            SetScrollToNewBuffPosition(newBuffIndex);
        else
            SetScrollToNextBuffPosition();
        CatPortrait.Live();
    }

    public void PopulateHeader()
    {
        var generator = m_generator!;
        HeaderText!.Text = LocalizationUtil.GetNameLocalization(generator.GetCatID);
        var level = UtilStringFormator.FormatClickerNumber(generator.Level);
        if (generator.LevelCap < double.MaxValue)
            level = UtilStringFormator.ValueDivider(level, UtilStringFormator.FormatClickerNumber(generator.LevelCap), true);
        GeneratorLevelText.Text = LocalizationUtil.GetLocalization("GeneratorLevel", level);
        GeneratorLevelCapText.Text =
            RichTextIconFormatter.GetLevelCapString(generator.LevelCapIndex, GeneratorLevelCapText);
        var output = generator.OutPerSecond(excludeDurationBuffs: true);
        GeneratorOutputText.Text = LocalizationUtil.GetLocalization(
            "GeneratorOutput", FormatFood(UtilStringFormator.FormatOutput(output), GeneratorOutputText));
        GeneratorIdlePopupAutoDescText.Text = LocalizationUtil.GetLocalization(
            "IdlePopupAutoDesc", FormatFood(UtilStringFormator.FormatClickerNumber(output, 2), GeneratorIdlePopupAutoDescText));
    }

    public void PopulateIdleGeneratorBuffUI(int newBuffIndex)
    {
        foreach (var row in m_idleBuffGeneratorUIs)
            row.Object.SetActive(false);
        var definitions = m_generator?.BuffDefinitions ?? BuffsOf(m_generatorDefinition!);
        var y = RoomForBadge;
        for (var i = 0; i < definitions.Count; i++)
        {
            if (definitions[i] is not { } definition)
                continue;
            var row = Row(i);
            row.Rect.SetInsetAndSize(Edge.Top, y, row.Rect.Size.Y);
            y += row.Rect.Size.Y + GeneratorsScene.TrickGap;
            if (m_generator is null)
                row.Populate(this, definition, isOwned: false, 1, isNextBuff: false, isNew: false, allBuffsUnlocked: false, null);
            else
                Fill(row, definition, i, isNew: i == newBuffIndex);
            row.Object.SetActive(true);
        }
        BuffScrollRect.Content.SizeDelta = new Vector2(0, y);
    }

    public void UpgradePurchased(int index)
    {
        PopulateIdleGeneratorBuffUI(index);
        PopulateHeader();
    }

    public void SetScrollToNewBuffPosition(int index) =>
        BuffScrollRect.VerticalNormalisedPosition = index < c_firstBuffBelow ? 1 : 0;

    public void SetScrollToNextBuffPosition() => SetScrollToNewBuffPosition(m_generator!.NextBuffIndex);

    private static List<BuffDefinition?> BuffsOf(GeneratorDefinition definition) =>
        App.DefinitionManager.GetGeneratorBuffSetDefinitionDefinition(definition.ID) is { } set
            ? App.DefinitionManager.GetBuffDefinitionsByIDs(set.BuffIDs)
            : [];

    private static string FormatFood(string amount, GameText label) =>
        RichTextIconFormatter.FormatFoodIcon(amount, false, label.Colour);

    private void Fill(IdleGeneratorBuffUI row, BuffDefinition definition, int index, bool isNew)
    {
        var generator = m_generator!;
        var level = index < generator.NextBuffIndex ? generator.NextBuffLevel : generator.NextBuffLevel - 1;
        row.Populate(
            this, definition, index <= generator.BuffUnlockIndex, level, index == generator.NextBuffIndex, isNew,
            generator.HasUnlockedAllBuffs, generator);
    }

    private IdleGeneratorBuffUI Row(int index)
    {
        while (m_idleBuffGeneratorUIs.Count <= index)
        {
            var template = IdleBuffGeneratorUITemplate.Object;
            m_idleBuffGeneratorUIs.Add(template.Clone(template.Parent).Get<IdleGeneratorBuffUI>()!);
        }
        return m_idleBuffGeneratorUIs[index];
    }
}
