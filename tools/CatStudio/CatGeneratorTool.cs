using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Leafs through the looks of a table by the arrow keys, and adds to them.</summary>
internal sealed class CatGeneratorTool : Component
{
    private const string c_newStart = "cat_";

    public CatStyleDatabase EditingCatStyleDatabase { get; set; } = [];

    public CatVisualSetup CatVisualSetup { get; set; } = null!;

    /// <summary>Which look is shown.</summary>
    public int StyleIndex { get; set; }

    private List<CatStyle> Styles => EditingCatStyleDatabase.GetStyles;

    /// <summary>Shows another look, so many places on; behind the last comes the first.</summary>
    public void ChangeCatStyle(int indexChange)
    {
        if (Styles.Count == 0)
            return;
        StyleIndex += indexChange;
        if (StyleIndex < 0)
            StyleIndex = Styles.Count - 1;
        else if (StyleIndex >= Styles.Count)
            StyleIndex = 0;
        CatVisualSetup.Draw(Styles[StyleIndex]);
    }

    /// <summary>Adds a look with nothing chosen yet.</summary>
    public void CreateNewStyle()
    {
        Styles.Add(new CatStyle(FreeID(c_newStart, Styles.Count - 1)));
        ShowLast();
    }

    /// <summary>Adds a finished look and names it.</summary>
    public void AddStyleToDatabase(CatStyle style)
    {
        style.ID = FreeID(EditingCatStyleDatabase.IDStart, Styles.Count);
        Styles.Add(style);
        ShowLast();
    }

    protected override void OnStart() => ChangeCatStyle(0);

    protected override void OnUpdate()
    {
        if (Stage.Input.WasReleased(Key.Right))
            ChangeCatStyle(1);
        else if (Stage.Input.WasReleased(Key.Left))
            ChangeCatStyle(-1);
        else if (Stage.Input.WasReleased(Key.N))
            CreateNewStyle();
    }

    private void ShowLast()
    {
        StyleIndex = 0;
        ChangeCatStyle(-1);
    }

    /// <summary>Looks are found by their ids, so no two may share one.</summary>
    private string FreeID(string start, int number)
    {
        while (EditingCatStyleDatabase.GetCatStyleByID($"{start}{number}") is not null)
            number++;
        return $"{start}{number}";
    }
}
