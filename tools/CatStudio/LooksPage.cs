using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.CatStudio;

/// <summary>A look in the making beside those of a table.</summary>
internal sealed class LooksPage : Component
{
    private const float c_colours = 1210;
    private const float c_firstColour = 102;
    private const float c_colourStep = 120;
    private const float c_ringSize = 112;

    private static readonly CatColourStyle[] s_roles =
    [
        CatColourStyle.PrimaryColour, CatColourStyle.SecondaryColour, CatColourStyle.TertiaryColour,
        CatColourStyle.CheeckAndInnerEarColour
    ];

    private static readonly string[] s_roleNames = ["fur", "socks and ears", "markings", "cheeks and inner ears"];

    private readonly List<Image> m_colours = [];
    private Image m_ring = null!;
    private CatGeneratorTool m_table = null!;
    private CatStyleGenerator m_generator = null!;
    private GameText m_step = null!;
    private GameText m_name = null!;
    private UberButton m_keep = null!;

    public static void Build(SceneObject page, Options options)
    {
        var looks = App.DefinitionManager.GetCatStyleDatabases();
        var content = page.Add<LooksPage>();
        var table = content.m_table = page.Add<CatGeneratorTool>();
        var generator = content.m_generator = page.Add<CatStyleGenerator>();
        content.m_step = AddSeat(page, 36, out var left);
        content.m_name = AddSeat(page, 552, out var right);
        generator.CatSetup = left;
        left.Draw(new CatStyle(""));
        generator.CatGeneratorTool = table;
        generator.PossibleMarkings.AddRange(looks.PatternTemplates
            .Select(static look => new MarkingCombo(look.PrimaryBodyPattern, look.SecondaryBodyPattern)).Distinct());
        table.CatVisualSetup = right;

        TableChoices.Add(page, options, chosen =>
        {
            (table.EditingCatStyleDatabase, table.StyleIndex) = (chosen, 0);
            if (options.Cat is { } id)
                table.StyleIndex = Math.Max(0, chosen.FindIndex(look => look.ID == id));
            table.ChangeCatStyle(0);
        });
        content.m_ring = Kit.Picture(page, 0, 0, c_ringSize, c_ringSize, "fx/ring");
        content.m_ring.Colour = Colour.Html("#FFC42E");
        for (var i = 0; i < s_roles.Length; i++)
            content.m_colours.Add(CatCreatorColourUI.AddSwatch(page, c_firstColour + i * c_colourStep, c_colours, 84, Colour.White));

        content.m_keep = KeyButton.Add(page, 36, 1290, 492, "", Key.Space, "Space", ButtonState.CTA);
        KeyButton.Add(page, 36, 1422, 492, "Add it to the table", Key.Enter, "Enter");
        KeyButton.Add(page, 552, 1290, 241, "Previous", Key.Left, "Left arrow");
        KeyButton.Add(page, 803, 1290, 241, "Next", Key.Right, "Right arrow");
        KeyButton.Add(page, 552, 1422, 492, "A blank look", Key.N, "N");
        Kit.Label(page, 60, 1570, 960, 250, TextLook.Reading(TextLook.Body)).Text =
            "Markings and colours change by themselves. Keep each when you like it: first the markings, then one colour after the "
            + "other. Whatever comes into the table is printed in the terminal, as a line for its file.";
    }

    protected override void OnLateUpdate()
    {
        for (var i = 0; i < s_roles.Length; i++)
            CatCreatorColourUI.Paint(m_colours[i], m_generator.Style.GetColour(s_roles[i]));
        m_ring.Enabled = m_generator.GenerationState == GenerationState.ColourState;
        m_ring.Rect.PlaceFromTop(
            c_firstColour + (int)m_generator.ColourStyle * c_colourStep - c_ringSize / 2, c_colours - c_ringSize / 2, c_ringSize, c_ringSize);
        m_step.Text = m_generator.GenerationState switch
        {
            GenerationState.PatternState => "Which markings?",
            GenerationState.ColourState => $"Which colour for {s_roleNames[(int)m_generator.ColourStyle]}?",
            _ => "Finished"
        };
        m_keep.SetTextDirectly(m_generator.GenerationState == GenerationState.FinishedState ? "Start anew" : "Keep this");
        var table = m_table.EditingCatStyleDatabase;
        m_name.Text = $"{table[m_table.StyleIndex].ID}, {m_table.StyleIndex + 1} of {table.Count}";
    }

    /// <summary>A cat in a frame, and the line below it.</summary>
    private static GameText AddSeat(SceneObject page, float x, out CatVisualSetup cat)
    {
        cat = ToolCats.AddFramed(page, x, 400, 492, 660);
        return Kit.Label(page, x, 1066, 492, 80, TextLook.Bold(TextLook.Body));
    }
}
