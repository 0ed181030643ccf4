/*
 * Draws a full poster for one theme: coloured ground, rays, a scatter of small foods and one large
 * food. The first call of Show builds the images, and later calls only recolour the ground and
 * swap sprites, so one cover can serve several themes in turn.
 */
using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Progression;

namespace CrumbClub.Game.Shell;

/// <summary>A poster for a district, in its colour and full of its food.</summary>
public sealed class ThemeCover : Component
{
    private const int Rows = 9;
    private const float RowHeight = 232;
    private const float ColumnWidth = 270;
    private const float Tilt = 9;
    private const float SmallFood = 170;
    private const float LargeFood = 470;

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
        // Without a food of this tag the new ground colour stays, but the food images keep their
        // sprites.
        if (foods.Count == 0)
            return;
        m_largeFood!.Sprite = Kit.SpriteFor(Drawings.Name(foods[0].ItemStates[0]), LargeFood, LargeFood);
        // Repeats the foods until all places are filled: with three foods, image 4 shows foods[1].
        for (var i = 0; i < m_smallFoods.Count; i++)
            m_smallFoods[i].Sprite = Kit.SpriteFor(Drawings.Name(foods[i % foods.Count].IconSprite), SmallFood, SmallFood);
    }

    private void LayOut()
    {
        m_ground = Kit.Fill(Object, "Ground").Add<Image>();
        Kit.Rays(Object, 540, 800, 2400, Colour.White with { A = 0.28f });
        for (var row = 0; row < Rows; row++)
        {
            // Odd rows start half a column in, at 135. Only centres are tested against the middle,
            // so row 3, at height 746 with centres 135, 405, 675 and 945, stays empty.
            for (var x = row % 2 * ColumnWidth / 2; x <= Canvas.Width; x += ColumnWidth)
            {
                var place = new Vector2(x, 50 + row * RowHeight);
                if (!s_middle.Contains(place))
                    m_smallFoods.Add(AddFood(place, SmallFood, 0.55f));
            }
        }
        // Tilts by place in the list, so neighbours there still alternate where the middle was
        // skipped.
        for (var i = 0; i < m_smallFoods.Count; i++)
            m_smallFoods[i].Transform.LocalRotation = i % 2 == 0 ? -Tilt : Tilt;
        m_largeFood = AddFood(new Vector2(540, 800), LargeFood, 1);
    }

    private Image AddFood(Vector2 centre, float size, float alpha)
    {
        var food = Kit.Area(Object, centre.X - size / 2, centre.Y - size / 2, size, size, "Food").Add<Image>();
        Kit.KeepFacing(food.Object);
        food.Colour = Colour.White with { A = alpha };
        return food;
    }
}
