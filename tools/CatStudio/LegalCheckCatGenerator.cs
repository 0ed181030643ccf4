using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Lays out all looks of a table side by side, for whoever must approve of them, when Space is pressed.</summary>
internal sealed class LegalCheckCatGenerator : Component
{
    public event Action? Generated;

    public CatStyleDatabase Database { get; set; } = [];

    /// <summary>What is copied for each look.</summary>
    public CatVisualSetup CatTemplate { get; set; } = null!;

    /// <summary>Cats in a row.</summary>
    public int XCount { get; set; } = 15;

    public float XOffset { get; set; } = 5;

    public float YOffset { get; set; } = 5;

    public List<CatVisualSetup> Cats { get; } = [];

    public void GenerateCats()
    {
        foreach (var cat in Cats)
            cat.Object.Destroy();
        Cats.Clear();
        foreach (var style in Database.GetStyles)
        {
            var (row, column) = Math.DivRem(Cats.Count, XCount);
            var cat = CatTemplate.Object.Clone(CatTemplate.Object.Parent).Get<CatVisualSetup>()!;
            cat.Transform.LocalPosition = new Vector2(XOffset * column, YOffset * row);
            cat.Draw(style);
            cat.Object.SetActive(true);
            Cats.Add(cat);
        }
        Generated?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (Stage.Input.WasPressed(Key.Space))
            GenerateCats();
    }
}
