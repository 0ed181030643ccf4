using System.Numerics;
using System.Text.RegularExpressions;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Progression;
using CrumbClub.UiToolkit;

namespace CrumbClub.Play;

/// <summary>Something to press, and where on the canvas.</summary>
internal sealed partial record Control(Button Button, Vector2 Place)
{
    public string Name => Button.Object.Name;

    /// <summary>Its place in the tree. Rows of the same kind count as one.</summary>
    public string Path => RowName().Replace(
        Screen.PathOf(Button.Object), $"{Button.Object.GetInParents<ScrollGridObject>()?.GetType().Name} row");

    /// <summary>The same for controls that do the same: their place in the tree and the words on them, without amounts.</summary>
    public string Identity => $"{Path} {string.Join(' ', Word().Matches(Words))}";

    /// <summary>Everything written on it.</summary>
    public string Words => WordsOf(Texts());

    /// <summary>Everything about its looks that a press may change. A light that runs over it comes by itself.</summary>
    public string Looks
    {
        get
        {
            var graphics = new List<Graphic>();
            Button.Object.GetAllInChildren(graphics);
            graphics.RemoveAll(static graphic => graphic.Object.GetInParents<Sheen>() is not null);
            return $"{Path} {Words} {string.Join(' ', graphics.Select(static graphic => graphic.Object.Name))}";
        }
    }

    /// <summary>The tab of the page that is shown already, or a toggle, which shows by itself that it was pressed.</summary>
    public bool IsOpenTab => (Button.Get<UberTab>() is { } tab && tab.IsOpen())
        || Button is SuperToggle;

    /// <summary>What it says it costs, if anything.</summary>
    public string? Price => Button.Get<UberButton>() is { CostParent.ActiveInHierarchy: true, CostText: { } price } ? price.Text : null;

    /// <summary>It calls for a press.</summary>
    public bool IsGolden => Button.Get<UberButton>()?.ButtonState == ButtonState.CTA;

    public bool HasBadge
    {
        get
        {
            var badges = new List<UINotification>();
            Button.Object.GetAllInChildren(badges);
            return badges.Exists(static badge => badge.NotificationParent is { ActiveInHierarchy: true });
        }
    }

    /// <summary>New coins may have fallen where others were just swept up.</summary>
    public bool HoldsCoins => Button.Get<CoinStackUI>() is not null;

    public bool IsCalled(string name) => Name == name || Texts().Exists(label => label.Text == name);

    /// <summary>At work since an earlier press, or still answering it. A wheel that turns only turns faster.</summary>
    public bool IsBusy => Button.Object.GetInParents<UberButton>()?.Spinner?.Object.ActiveInHierarchy == true
        || Button.Object.GetInParents<WheelSpinner>() is { IsSpinning: true }
        || IsCalled(LocalizationUtil.GetLocalization("Copied"));

    public override string ToString() => Name;

    public static string WordsOf(IEnumerable<GameText> labels) =>
        string.Join(' ', labels.Select(static label => Markup().Replace(label.Text, "")));

    /// <summary>The same without amounts, which change by themselves.</summary>
    public static string NamesOn(IEnumerable<GameText> labels) => string.Join(' ', Word().Matches(WordsOf(labels)));

    [GeneratedRegex("[0-9A-F]{8}")]
    private static partial Regex RowName();

    [GeneratedRegex(@"\p{L}{3,}")]
    private static partial Regex Word();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();

    private List<GameText> Texts()
    {
        var labels = new List<GameText>();
        Button.Object.GetAllInChildren(labels);
        return labels;
    }
}
