using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.CatStudio;

/// <summary>The pages with their tools, and a line for what has just happened.</summary>
internal sealed class StudioScene(Options options) : SceneBuilder
{
    private const float c_pageTop = 262;
    private const float c_tabWidth = 252;

    private readonly Dictionary<Page, UberTab> m_tabs = [];

    /// <summary>Hears of every row that was added to a table.</summary>
    public NewRows NewRows { get; private set; } = null!;

    public void Open(Page page) => m_tabs[page].OnTabPressed();

    protected override void Build(SceneObject root)
    {
        var canvas = Kit.Canvas(root);
        Kit.Fill(canvas, "Wall").Add<Image>().Colour = Colour.Html("#FFB3C0");
        Kit.Header(canvas, 300, 20, 480, 112).Text = "Cat Studio";
        Kit.Sheet(canvas, c_pageTop - 8, Canvas.Height - c_pageTop + 60);
        var note = Kit.Label(canvas, 40, 1826, 1000, 76, TextLook.Bold(30) with { Colour = KitColours.OnHeader });

        NewRows = root.Add<NewRows>();
        NewRows.Printed += text => note.Text = text;
        Watch(App.DefinitionManager);

        var bar = Kit.Fill(canvas, "Tabs").Add<UberTabHandler>();
        AddPage(Page.Looks, static (page, options) => LooksPage.Build(page, options));
        AddPage(Page.Sheet, static (page, options) => SheetPage.Build(page, options));
        AddPage(Page.Outfits, static (page, options) => OutfitsPage.Build(page, options));
        AddPage(Page.Pieces, (page, options) => PiecesPage.Build(page, options, NewRows, text => note.Text = text));

        void AddPage(Page page, Action<SceneObject, Options> build)
        {
            var area = Kit.Fill(canvas, $"{page}Page");
            build(area, options);
            var tab = Kit.Tab(bar, 36 + (int)page * c_tabWidth, c_pageTop - 104, c_tabWidth - 8, 104, "", area, isDefault: page == options.Pages[0]);
            tab.Object.Name = $"{page}";
            tab.SetTextDirectly($"{page}");
            tab.OnButtonPressed += () => note.Text = "";
            m_tabs.Add(page, tab);
        }
    }

    private void Watch(DefinitionManager tables)
    {
        foreach (var table in LookTable.All)
            NewRows.Watch(nameof(CatStyleDatabases), table.Key, table.Find(tables.GetCatStyleDatabases()));
        NewRows.Watch(nameof(ItemVisualDatabase), "m_itemVisuals", tables.GetItemVisualDatabase().ItemVisuals);
        NewRows.Watch(nameof(ItemVisualDatabase), "m_itemIcons", tables.GetItemVisualDatabase().ItemIcons);
    }
}
