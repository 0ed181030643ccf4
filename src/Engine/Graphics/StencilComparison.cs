namespace CrumbClub.Engine;

/// <summary>How the reference must compare with the stencil value for a pixel to be drawn.</summary>
public enum StencilComparison
{
    Disabled = 0,
    Never = 1,
    Less = 2,
    Equal = 3,
    LessEqual = 4,
    Greater = 5,
    NotEqual = 6,
    GreaterEqual = 7,
    Always = 8
}
