using System.Text.Json;
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>The typefaces, colours and text styles that all screens share.</summary>
public sealed class GameTheme
{
    /// <summary>The groups of the palette whose colours texts and screens call by name.</summary>
    private static readonly string[] s_namedColours = ["interface", "colourManager", "district"];

    private static readonly CustomStyle[] s_textStyles = [new("soft", FontStyle.Normal, 1, "inkSoft")];

    private readonly List<MasterColour> m_colours;

    private GameTheme(string contentFolder)
    {
        m_colours = ReadColours(Path.Combine(contentFolder, "art", "palette.json"));
        var fonts = Path.Combine(contentFolder, "fonts");
        var arabic = Path.Combine(fonts, "Vazirmatn-Bold.ttf");
        // For names in Cyrillic, Greek and Japanese.
        var world = Path.Combine(fonts, "MPLUSRounded1c-ExtraBold.ttf");
        Strong = new Font(Path.Combine(fonts, "Fredoka-Bold.ttf"), arabic, world);
        Reading = new Font(Path.Combine(fonts, "Fredoka-SemiBold.ttf"), arabic, world);
    }

    /// <summary>For titles, buttons and numbers; labels start with it.</summary>
    public Font Strong { get; }

    /// <summary>For texts of more than a line.</summary>
    public Font Reading { get; }

    /// <summary>Pixels a canvas unit.</summary>
    public float Scale
    {
        get => Strong.Scale;
        set => Strong.Scale = Reading.Scale = value;
    }

    /// <summary>Reads everything; any thread can do that.</summary>
    public static GameTheme Load(string contentFolder) => new(contentFolder);

    /// <summary>Makes it what this thread's new labels and screens use.</summary>
    public void Use()
    {
        MasterColourList.Instance = new MasterColourList(m_colours);
        CustomStylesList.Instance = new CustomStylesList(s_textStyles);
        GameText.DefaultFont = Strong;
        GameText.ReadingFont = Reading;
    }

    private static List<MasterColour> ReadColours(string path)
    {
        using var palette = JsonDocument.Parse(File.ReadAllBytes(path));
        var colours = new List<MasterColour>();
        foreach (var group in s_namedColours)
        {
            foreach (var entry in palette.RootElement.GetProperty(group).EnumerateObject())
            {
                if (entry.Value.ValueKind == JsonValueKind.String)
                    Add(entry.Name, entry.Value);
                else if (entry.Value.ValueKind == JsonValueKind.Array)
                    AddShades(entry);
            }
        }

        return colours;

        void Add(string name, JsonElement colour) =>
            colours.Add(new MasterColour(name, Colour.Html(colour.GetString()!), OverrideAlpha: false));

        void AddShades(JsonProperty hue)
        {
            for (var i = 0; i < hue.Value.GetArrayLength(); i++)
                Add($"{hue.Name}{i}", hue.Value[i]);
        }
    }
}
