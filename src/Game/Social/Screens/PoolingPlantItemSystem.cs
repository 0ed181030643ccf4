using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>The pool of plants for the pots.</summary>
internal sealed class PoolingPlantItemSystem(SceneObject parent) : PoolingGenericItemSystem<PlantItem>(null, parent, 0);
