namespace CrumbClub.Engine;

/// <summary>The stencil and colour mask settings of a material.</summary>
internal record struct StencilState(
    int Reference,
    StencilOperation Operation,
    StencilComparison Comparison,
    int ReadMask,
    int WriteMask,
    ColourWriteMask ColourMask)
{
    public static StencilState Off { get; } =
        new(0, StencilOperation.Keep, StencilComparison.Always, 255, 255, ColourWriteMask.All);

    public readonly bool IsTested =>
        Operation != StencilOperation.Keep || Comparison is not (StencilComparison.Always or StencilComparison.Disabled);
}
