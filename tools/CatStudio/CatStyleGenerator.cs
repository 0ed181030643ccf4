using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>
/// Walks through markings and colours by chance, and keeps what is seen whenever Space is pressed. Enter adds the look to
/// the table and begins another one.
/// </summary>
internal sealed class CatStyleGenerator : Component
{
    private const float c_secondsAPattern = 0.5f;
    private const float c_secondsAColour = 1;

    private Colour m_colorBase;
    private Colour m_colorA;
    private Colour m_colorB;
    private float m_time;

    public CatVisualSetup CatSetup { get; set; } = null!;

    public CatGeneratorTool CatGeneratorTool { get; set; } = null!;

    public List<MarkingCombo> PossibleMarkings { get; init; } = [];

    public float Speed { get; set; } = 1;

    /// <summary>How far the other colours may be from that of the fur, in each of red, green and blue.</summary>
    public float ColourRange { get; set; } = 0.25f;

    /// <summary>The look in the making.</summary>
    public CatStyle Style { get; private set; } = new("");

    /// <summary>Whose colour is being chosen.</summary>
    public CatColourStyle ColourStyle { get; private set; }

    public GenerationState GenerationState { get; private set; } = GenerationState.PatternState;

    /// <summary>Starts anew with a white cat.</summary>
    public void SetWhite()
    {
        m_colorA = m_colorB = Colour.White;
        SetColour(CatColourStyle.PrimaryColour, Colour.White);
        SetColour(CatColourStyle.SecondaryColour, new Colour(0.85f, 0.85f, 0.85f));
        SetColour(CatColourStyle.TertiaryColour, new Colour(0.9f, 0.9f, 0.9f));
        SetColour(CatColourStyle.CheeckAndInnerEarColour, Colour.White);
        CatSetup.Draw(Style);
        ColourStyle = CatColourStyle.PrimaryColour;
        GenerationState = GenerationState.PatternState;
    }

    /// <summary>Gives the cat these markings, and each part one of the colours that suit it.</summary>
    public void SetMarkings(MarkingCombo combo)
    {
        Style.EarL = Either(CatColourStyle.PrimaryColour, CatColourStyle.SecondaryColour);
        Style.EarR = Either(CatColourStyle.PrimaryColour, CatColourStyle.SecondaryColour);
        Style.Tail = Either(CatColourStyle.PrimaryColour, CatColourStyle.SecondaryColour);
        Style.HandL = Either(CatColourStyle.SecondaryColour, CatColourStyle.TertiaryColour);
        Style.HandR = Either(CatColourStyle.SecondaryColour, CatColourStyle.TertiaryColour);
        (Style.PrimaryBodyPattern, Style.SecondaryBodyPattern) = (combo.Primary, combo.Secondary);
        CatSetup.Draw(Style);
    }

    protected override void OnStart()
    {
        Style = CatSetup.CatStyle ?? Style;
        SetWhite();
        RandomColor();
    }

    protected override void OnUpdate()
    {
        if (Stage.Input.WasReleased(Key.Enter))
        {
            CatGeneratorTool.AddStyleToDatabase(Style);
            Style = new CatStyle("");
            SetWhite();
        }

        // Whoever presses Space keeps what they see, so nothing changes before.
        if (Stage.Input.WasPressed(Key.Space))
            GoOn();
        else if (GenerationState == GenerationState.PatternState)
            StepPattern();
        else if (GenerationState == GenerationState.ColourState)
            StepColour();
    }

    private void GoOn()
    {
        if (GenerationState == GenerationState.PatternState)
        {
            GenerationState = GenerationState.ColourState;
        }
        else if (GenerationState == GenerationState.FinishedState)
        {
            SetWhite();
        }
        else if (ColourStyle++ == CatColourStyle.CheeckAndInnerEarColour)
        {
            GenerationState = GenerationState.FinishedState;
            m_time = 0;
        }
    }

    private void StepPattern()
    {
        m_time += Stage.Time.Delta * Speed;
        if (m_time < c_secondsAPattern)
            return;
        m_time = 0;
        SetMarkings(PossibleMarkings[Stage.Random.Next(PossibleMarkings.Count)]);
    }

    private void StepColour()
    {
        m_time += Stage.Time.Delta * Speed;
        if (m_time > c_secondsAColour)
        {
            m_time = 0;
            if (ColourStyle == CatColourStyle.PrimaryColour)
                m_colorBase = m_colorA;
            m_colorA = m_colorB;
            RandomColor();
        }
        SetColour(ColourStyle, Colour.Lerp(m_colorA, m_colorB, m_time));
        CatSetup.Draw(Style);
    }

    private void RandomColor()
    {
        m_colorB = ColourStyle == CatColourStyle.PrimaryColour
            ? new Colour(Stage.Random.NextSingle(), Stage.Random.NextSingle(), Stage.Random.NextSingle())
            : new Colour(Near(m_colorBase.R), Near(m_colorBase.G), Near(m_colorBase.B));

        float Near(float part)
        {
            var near = part + Stage.Random.NextSingle() * ColourRange;
            return near > 1 ? near - 1 : near;
        }
    }

    /// <summary>Tables keep colours in bytes.</summary>
    private void SetColour(CatColourStyle colourStyle, Colour32 colour) => Style.SetColour(colourStyle, colour);

    private CatColourStyle Either(CatColourStyle one, CatColourStyle other) => Stage.Random.Next(2) == 0 ? one : other;
}
