using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>A poster for a district, in its colour and full of its food.</summary>
public sealed class ThemeCover : Component
{
    private const int c_rows = 9;
    private const float c_rowHeight = 232;
    private const float c_columnWidth = 270;
    private const float c_tilt = 9;
    private const float c_smallFood = 170;
    private const float c_largeFood = 470;

    /// <summary>Room in the middle for the large food and the district's name.</summary>
    private static readonly Engine.Rect s_middle = Engine.Rect.FromCorners(new Vector2(100, 600), new Vector2(980, 1320));

    private readonly List<Image> m_smallFoods = [];
    private Image? m_ground;
    private Image? m_largeFood;

    public void Show(ProgressionTheme theme)
    {
        if (m_ground == null)
            LayOut();
        m_ground!.Colour = theme.BannerColour;
        var foods = App.DefinitionManager.GetFoodItemDatabase().FoodItems.FindAll(food => food.FoodTag == theme.FoodTag);
        if (foods.Count == 0)
            return;
        m_largeFood!.Sprite = Kit.SpriteFor(Drawings.Name(foods[0].ItemStates[0]), c_largeFood, c_largeFood);
        for (var i = 0; i < m_smallFoods.Count; i++)
            m_smallFoods[i].Sprite = Kit.SpriteFor(Drawings.Name(foods[i % foods.Count].IconSprite), c_smallFood, c_smallFood);
    }

    private void LayOut()
    {
        m_ground = Kit.Fill(Object, "Ground").Add<Image>();
        Kit.Rays(Object, 540, 800, 2400, Colour.White with { A = 0.28f });
        Kit.Glow(Object, -260, 0, 1600, 1600, Colour.White with { A = 0.7f });
        for (var row = 0; row < c_rows; row++)
        {
            for (var x = row % 2 * c_columnWidth / 2; x <= Canvas.Width; x += c_columnWidth)
            {
                var place = new Vector2(x, 50 + row * c_rowHeight);
                if (!s_middle.Contains(place))
                    m_smallFoods.Add(AddFood(place, c_smallFood, 0.55f));
            }
        }
        for (var i = 0; i < m_smallFoods.Count; i++)
            m_smallFoods[i].Transform.LocalRotation = i % 2 == 0 ? -c_tilt : c_tilt;
        m_largeFood = AddFood(new Vector2(540, 800), c_largeFood, 1);
    }

    private Image AddFood(Vector2 centre, float size, float alpha)
    {
        var food = Kit.Area(Object, centre.X - size / 2, centre.Y - size / 2, size, size, "Food").Add<Image>();
        Kit.KeepFacing(food.Object);
        food.Colour = Colour.White with { A = alpha };
        return food;
    }
}
