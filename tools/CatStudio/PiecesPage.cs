using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.CatStudio;

/// <summary>New pieces, from their drawings to their lines in the table.</summary>
internal sealed class PiecesPage : Component
{
    private readonly List<(ItemPicture Picture, GameText Name)> m_cards = [];
    private ItemSetupTool m_tool = null!;
    private CatItems m_cat = null!;
    private TextField m_field = null!;
    private NewRows m_rows = null!;
    private Action<string> m_tell = null!;

    public static void Build(SceneObject page, Options options, NewRows rows, Action<string> tell)
    {
        var content = page.Add<PiecesPage>();
        (content.m_rows, content.m_tell) = (rows, tell);
        var tool = content.m_tool = page.Add<ItemSetupTool>();
        tool.VisualDatabase = App.DefinitionManager.GetItemVisualDatabase();

        Kit.Label(page, 60, 290, 960, 96, TextLook.Reading(30)).Text =
            "What do the names of the drawings in content/art/items begin with? For moon_hat.svg and moon_top.svg that is moon.";
        content.m_field = Kit.TextField(page, 36, 396, 650, 110, 44);
        content.m_field.Filter = static text => string.Concat(text.Where(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_'));
        content.m_field.Submitted += content.Find;
        Button("Find them", 704, 396, 340, content.Find);

        var cat = ToolCats.AddFramed(page, 36, 540, 560, 800);
        cat.Draw(App.DefinitionManager.GetCatStyleDatabases().BaseCatStyles[0]);
        content.m_cat = cat.CatItems!;
        // They can be worn before they are in the table.
        content.m_cat.VisualDatabase = new ItemVisualDatabase { ItemVisuals = tool.ItemVisual };
        for (var i = 0; i < 4; i++)
            content.AddCard(page, 540 + i * 203);

        Button("Add them to the table", 240, 1380, 600, content.Add).SetButtonState(ButtonState.CTA);
        Kit.Label(page, 60, 1530, 960, 250, TextLook.Reading(TextLook.Body)).Text =
            "Their lines for ItemVisualDatabase.json are printed in the terminal. What a piece does and costs stands in "
            + "ItemDatabase.json, which needs a line for each, too.";
        content.m_field.Write(options.Piece);
        if (options.Piece.Length > 0)
            content.Add();

        UberButton Button(string text, float x, float y, float width, Action press)
        {
            var button = Kit.Button(page, x, y, width, 110);
            button.SetTextDirectly(text);
            button.OnButtonPressed += press;
            return button;
        }
    }

    private void AddCard(SceneObject page, float y)
    {
        var card = Kit.Card(page, 616, y, 428, 191);
        m_cards.Add((ItemPicture.Add(card, 100, 92, 140), Kit.Label(card, 184, 10, 224, 165, TextLook.Bold(TextLook.Small))));
    }

    private void Find()
    {
        m_tool.ResetLists();
        m_cat.Reset();
        m_tool.ItemID = m_field.Text;
        m_tool.ItemVisual.AddRange(PieceDrawings.Find(Stage.Art, m_tool.ItemID));
        m_tool.Icons.AddRange(m_tool.ItemVisual.Select(static visual => new ItemIcon { ItemType = visual.Type, Art = visual.Art }));
        m_tool.SetIDs();
        for (var i = 0; i < m_cards.Count; i++)
        {
            var icon = m_tool.Icons.Find(icon => icon.ItemType == (ItemType)i);
            m_cards[i].Picture.ShowIcon(icon);
            m_cards[i].Name.Text = icon?.ID ?? $"no {m_tool.ItemID}{ItemSetupTool.GetID((ItemType)i)}";
        }
        foreach (var visual in m_tool.ItemVisual)
            m_cat.EquipItemVisual(visual);
        m_tell(m_tool.Icons.Count > 0 ? "" : $"{PieceDrawings.TellMissing(m_tool.ItemID)} New ones are found after another start.");
    }

    private void Add()
    {
        if (m_tool.ItemID != m_field.Text || m_tool.ItemVisual.Count == 0)
            Find();
        var table = m_tool.VisualDatabase;
        var count = table.ItemVisuals.Count + table.ItemIcons.Count;
        m_tool.AddToDatabase();
        if (m_tool.ItemVisual.Count == 0 || table.ItemVisuals.Count + table.ItemIcons.Count > count)
            return;
        m_tell("All of them are in the table already.");
        m_rows.Repeat([
            .. table.ItemVisuals.Where(row => m_tool.ItemVisual.Exists(piece => piece.ID == row.ID)),
            .. table.ItemIcons.Where(row => m_tool.Icons.Exists(icon => icon.ID == row.ID))]);
    }
}
