using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>A small picture of the food on the plate.</summary>
public sealed class FoodIcon : Component
{
    private const float c_popSeconds = 0.25f;

    private static readonly Curve s_pop = new(new(0, 1), new(0.4f, 1.2f), new(1, 1));

    private Image? m_image;

    protected override void OnEnable()
    {
        App.GameEventManager.OnFoodItemSpawned += ShowNew;
        Show(ProgressionThemeManager.Instance?.CurrentFoodItem);
    }

    protected override void OnDisable() => App.GameEventManager.OnFoodItemSpawned -= ShowNew;

    private void ShowNew(FoodItem food)
    {
        Show(food);
        Stage.Motions.Play(
            this, c_popSeconds, time => Transform.LocalScale = new Vector2(s_pop.Evaluate(time)), Easing.Linear);
    }

    private void Show(FoodItem? food)
    {
        if (food is null)
            return;
        if (m_image == null)
        {
            m_image = Object.Add<Image>();
            m_image.IsRaycastTarget = false;
        }
        m_image.Sprite = Kit.SpriteFor(Drawings.Name(food.IconSprite), Rect.Size.X, Rect.Size.Y);
    }
}
