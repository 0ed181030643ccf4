using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Three outfits that the player's cat remembers, to change into with one press.</summary>
public sealed class ItemPresetUI : Component
{
    private const int c_presets = 3;

    public UberTabHandler TabHandler { get; set; } = null!;

    private static ClickerBaseGenerator? MainCat => ClickerEngine.Instance?.BaseClickerGenerator;

    /// <summary>Three numbered slots in a row.</summary>
    public static ItemPresetUI Create(SceneObject parent, float x, float y)
    {
        var area = Kit.Area(parent, x, y, 92 * c_presets, 72, "Presets");
        area.SetActive(false);
        var presets = area.Add<ItemPresetUI>();
        presets.TabHandler = Kit.Fill(area, "Slots").Add<UberTabHandler>();
        for (var i = 0; i < c_presets; i++)
        {
            var tab = Kit.PictureTab(presets.TabHandler, 92 * i, 0, 84, 72, $"Preset{i + 1}");
            Kit.Piece(tab.ScaleParent!, 0, 0, 84, 72, "slot_closed");
            tab.TabPanel = Kit.Piece(tab.ScaleParent!, 0, 0, 84, 72, "slot_open").Object;
            tab.TabPanel.SetActive(false);
            Kit.Label(tab.ScaleParent!, 0, 0, 84, 68, TextLook.Bold(42)).Text = UtilStringFormator.FormatNumber(i + 1);
        }
        area.SetActive(true);
        return presets;
    }

    protected override void OnEnable()
    {
        if (MainCat is not { } cat)
            return;
        TabHandler.SetDefaultTab(cat.ActivePreset);
        TabHandler.OnTabPressed(cat.ActivePreset);
        TabHandler.OnTabOpened += SetPreset;
    }

    protected override void OnDisable() => TabHandler.OnTabOpened -= SetPreset;

    private static void SetPreset(UberTab tab, int index) => MainCat?.EquipPreset(index);
}
