using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Items;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Store;

/// <summary>A useful tip that the cat gives in a cat break, another one each time.</summary>
internal sealed class CatBreakTip : Component
{
    private const int c_tips = 4;
    private const float c_cardWidth = 216;

    private static readonly Colour s_arrow = Colour.Html("#FF8A4C");

    private readonly List<SceneObject> m_pictures = [];
    private GameText m_text = null!;
    private int m_next;

    public static CatBreakTip Create(SceneObject bubble)
    {
        var tip = bubble.Add<CatBreakTip>();
        tip.m_text = Kit.Label(bubble, 40, 290, 860, 110, TextLook.Bold(50));
        for (var i = 0; i < c_tips; i++)
        {
            var picture = Kit.Area(bubble, 0, 36, 940, 240, $"Tip{i + 1}");
            picture.SetActive(false);
            Kit.KeepFacing(picture);
            tip.m_pictures.Add(picture);
        }

        AddMerging(tip.m_pictures[0]);
        AddTwo(tip.m_pictures[1], "tab_icon_outfits", "buff_idle_output");
        AddTwo(tip.m_pictures[2], "icon_sleep", "pack_coins_3");
        AddTwo(tip.m_pictures[3], "icon_map", "gift_big");
        return tip;
    }

    public void ShowNext()
    {
        for (var i = 0; i < c_tips; i++)
            m_pictures[i].SetActive(i == m_next);
        LocalizationUtil.SetText(m_text, $"CatBreakTip{m_next + 1}");
        m_next = (m_next + 1) % c_tips;
    }

    private static void AddMerging(SceneObject parent)
    {
        ItemPicture.Add(Card(parent, 44, "card"), 108, 106, 160, "frog_hat");
        Kit.Icon(parent, 288, 116, 72, "plus");
        ItemPicture.Add(Card(parent, 316, "card"), 108, 106, 160, "bee_hat");
        Kit.Icon(parent, 606, 116, 88, "icon_arrow_right").Colour = s_arrow;
        var better = Card(parent, 680, "card_gold");
        ItemPicture.Add(better, 108, 90, 150, "frog_hat");
        Kit.Icon(better, 108, 184, 48, "icon_star");
    }

    private static void AddTwo(SceneObject parent, string first, string second)
    {
        Kit.Icon(Card(parent, 180, "card"), 108, 108, 170, first);
        Kit.Icon(parent, 470, 116, 88, "icon_arrow_right").Colour = s_arrow;
        Kit.Icon(Card(parent, 544, "card_gold"), 108, 108, 180, second);
    }

    private static SceneObject Card(SceneObject parent, float x, string look) => Kit.Card(parent, x, 0, c_cardWidth, 224, look);
}
