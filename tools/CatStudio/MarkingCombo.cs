using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>Markings that go together.</summary>
internal readonly record struct MarkingCombo(CatFurPattern Primary, CatFurPattern Secondary);
