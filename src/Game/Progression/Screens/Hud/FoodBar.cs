using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Progression;

/// <summary>Shows the food that is left: the bar shrinks, and behind it stays for a moment what the last bite took.</summary>
public sealed class FoodBar : Component
{
    /// <summary>Smallest relative change that is worth rewriting the text for.</summary>
    private const double c_invisibleShare = 0.0005;

    private float m_biteAlpha;
    private double m_shownRemaining = double.NaN;

    public ImageSlicedFilled Left { get; set; } = null!;

    public ImageSlicedFilled Bite { get; set; } = null!;

    public GameText Text { get; set; } = null!;

    /// <summary>Alpha that the last bite loses in a second.</summary>
    public float AlphaFadeSpeed { get; set; } = 0.8f;

    /// <param name="eaten">Share of the food that is gone.</param>
    /// <param name="eatenBefore">The same before the last bite.</param>
    /// <param name="remaining">How much is left to eat.</param>
    /// <param name="eater">Who took the last bite.</param>
    public void Show(double eaten, double eatenBefore, double remaining, BaseGenerator? eater)
    {
        var left = 1 - (float)eaten;
        if (eater is ClickerBaseGenerator)
        {
            Bite.FillAmount = 1 - (float)eatenBefore;
            m_biteAlpha = 1;
            Fade(0);
        }
        else
        {
            Bite.FillAmount -= Left.FillAmount - left;
        }

        Left.FillAmount = left;
        // Hired cats eat in every frame, but the text rarely changes visibly.
        if (Math.Abs(remaining - m_shownRemaining) < remaining * c_invisibleShare)
            return;
        m_shownRemaining = remaining;
        WriteRemaining();
    }

    protected override void OnEnable()
    {
        LocalisationManager.OnLanguageChangedEvent += WriteRemaining;
        WriteRemaining();
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= WriteRemaining;

    protected override void OnUpdate()
    {
        if (m_biteAlpha > 0 && AlphaFadeSpeed > 0)
            Fade(Stage.Time.Delta * AlphaFadeSpeed);
    }

    private void WriteRemaining()
    {
        if (double.IsNaN(m_shownRemaining))
            return;
        Text.Text = RichTextIconFormatter.FormatFoodIcon(
            UtilStringFormator.FormatClickerNumber(m_shownRemaining), withOutline: true, Text.Colour);
    }

    private void Fade(float loss)
    {
        m_biteAlpha = Math.Max(0, m_biteAlpha - loss);
        Bite.Colour = Colour.White with { A = m_biteAlpha };
    }
}
