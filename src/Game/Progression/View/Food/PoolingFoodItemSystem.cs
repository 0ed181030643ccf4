using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Progression;

/// <summary>The pool of foods for the table.</summary>
public sealed class PoolingFoodItemSystem(SceneObject parent)
    : PoolingGenericItemSystem<FoodItemVisual>(null, parent, 0);
