using System.Globalization;
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Clicker;

/// <summary>The button that says how many levels one press buys.</summary>
public sealed class MultiBuyUI : Component
{
    private const float c_flipSeconds = 0.14f;
    private const string c_maxStringID = "Max";

    public UberButton MultiBuyButton { get; set; } = null!;

    private static MultiBuy MultiBuy => ClickerEngine.Instance!.MultiBuy;

    public void RefreshMultiBuyUI()
    {
        var value = MultiBuy.GetMultiBuyValue();
        if (value > 0)
            MultiBuyButton.SetTextDirectly(string.Format(CultureInfo.InvariantCulture, "x{0}", value));
        else
            MultiBuyButton.SetText(c_maxStringID);
    }

    protected override void OnEnable()
    {
        RefreshMultiBuyUI();
        MultiBuyButton.OnButtonPressed += OnMultiBuyPressed;
    }

    protected override void OnDisable() => MultiBuyButton.OnButtonPressed -= OnMultiBuyPressed;

    private void OnMultiBuyPressed()
    {
        MultiBuy.IncrementMultiBuy();
        RefreshMultiBuyUI();
        var text = MultiBuyButton.PrimaryText!.Transform;
        Stage.Motions.Play(this, c_flipSeconds, share => text.ScaleTo(new Vector2(1, share)));
    }
}
