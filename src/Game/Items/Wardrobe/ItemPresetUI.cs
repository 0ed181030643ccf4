using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Items;

/// <summary>Three outfits that the player's cat remembers, to change into with one press.</summary>
public sealed class ItemPresetUI : Component
{
    private const int c_presets = 3;

    private readonly List<SuperToggle> m_slots = [];

    private static ClickerBaseGenerator? MainCat => ClickerEngine.Instance?.BaseClickerGenerator;

    /// <summary>Three numbered slots in a row.</summary>
    public static ItemPresetUI Create(SceneObject parent, float x, float y)
    {
        var area = Kit.Area(parent, x, y, 92 * c_presets, 72, "Presets");
        area.SetActive(false);
        var presets = area.Add<ItemPresetUI>();
        var group = area.Add<SuperToggleGroup>();
        for (var i = 0; i < c_presets; i++)
        {
            var index = i;
            var slot = Kit.NumberToggle(area, 92 * i, 0, 84, 72, i + 1, group);
            slot.OnValueChanged += isOn => ChangeInto(index, isOn);
            presets.m_slots.Add(slot);
        }
        area.SetActive(true);
        return presets;
    }

    protected override void OnEnable()
    {
        if (MainCat is not { } cat)
            return;
        for (var i = 0; i < c_presets; i++)
            m_slots[i].SetIsOnWithoutNotify(i == cat.ActivePreset);
    }

    private static void ChangeInto(int index, bool isOn)
    {
        if (isOn)
            MainCat?.EquipPreset(index);
    }
}
