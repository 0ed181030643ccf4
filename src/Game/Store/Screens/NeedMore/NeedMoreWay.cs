namespace CrumbClub.Game.Store;

/// <summary>A way to more of a currency.</summary>
/// <param name="Key">What it is.</param>
/// <param name="Icon">A drawing of the interface.</param>
/// <param name="IsFree">It costs nothing and is ready now.</param>
/// <param name="Go">Leads there.</param>
internal sealed record NeedMoreWay(string Key, string Icon, bool IsFree, Action Go);
