namespace CrumbClub.Services;

/// <summary>What a layer's filter lets through.</summary>
internal enum Filter
{
    None,
    Low,
    Band,
    High
}
