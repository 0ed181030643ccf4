using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A card in the list of friends.</summary>
internal abstract class SocialRow : ScrollGridObject
{
    public const float RowWidth = 1016;

    public SceneObject Body { get; private set; } = null!;

    protected SocialScreen Screen { get; private set; } = null!;

    public static T New<T>(SceneObject parent, float height, string card) where T : SocialRow, new()
    {
        var area = Kit.Area(parent, 0, 0, RowWidth, height, typeof(T).Name);
        var row = area.Add<T>();
        row.Body = card.Length > 0 ? Kit.Card(area, 0, 0, RowWidth, height, card) : Kit.Fill(area, "Body");
        row.Build();
        return row;
    }

    public void Show(SocialScreen screen)
    {
        Screen = screen;
        Refresh();
    }

    public abstract void Refresh();

    protected abstract void Build();
}
