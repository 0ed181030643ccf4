
namespace CrumbClub.Engine;

/// <summary>Stencil, colour mask and scissors of the card; passes on only what changes.</summary>
internal sealed unsafe class CardState(Gl gl)
{
    private static readonly GlCode[] s_comparisons =
    [
        GlCode.Always, GlCode.Never, GlCode.Less, GlCode.Equal, GlCode.LessOrEqual,
        GlCode.Greater, GlCode.NotEqual, GlCode.GreaterOrEqual, GlCode.Always
    ];

    private static readonly GlCode[] s_operations =
    [
        GlCode.Keep, GlCode.Zero, GlCode.Replace, GlCode.Increase, GlCode.Decrease, GlCode.Invert,
        GlCode.IncreaseAround, GlCode.DecreaseAround
    ];

    private StencilState m_stencil;
    private (int X, int Y, int Width, int Height) m_scissors;

    /// <summary>A known state from which a frame starts.</summary>
    public void Reset()
    {
        gl.Disable(GlCode.DepthTest);
        gl.Disable(GlCode.CullFace);
        gl.Enable(GlCode.Blend);
        gl.Enable(GlCode.ScissorTest);
        gl.BlendFunc(GlCode.One, GlCode.OneMinusSourceAlpha);
        m_stencil = StencilState.Off;
        gl.Disable(GlCode.StencilTest);
        gl.StencilMask(255);
        gl.ColorMask(1, 1, 1, 1);
        m_scissors = default;
        gl.Scissor(0, 0, 0, 0);
    }

    public void Scissors(int x, int y, int width, int height)
    {
        if (m_scissors == (x, y, width, height))
            return;
        m_scissors = (x, y, width, height);
        gl.Scissor(x, y, width, height);
    }

    public void Stencil(in StencilState state)
    {
        if (m_stencil == state)
            return;
        if (m_stencil.ColourMask != state.ColourMask)
        {
            gl.ColorMask(
                Has(state, ColourWriteMask.Red), Has(state, ColourWriteMask.Green),
                Has(state, ColourWriteMask.Blue), Has(state, ColourWriteMask.Alpha));
        }
        if (state.IsTested)
        {
            gl.Enable(GlCode.StencilTest);
            gl.StencilFunc(s_comparisons[(int)state.Comparison], state.Reference, (uint)state.ReadMask);
            gl.StencilOp(GlCode.Keep, GlCode.Keep, s_operations[(int)state.Operation]);
            gl.StencilMask((uint)state.WriteMask);
        }
        else
        {
            gl.Disable(GlCode.StencilTest);
        }
        m_stencil = state;
    }

    private static byte Has(in StencilState state, ColourWriteMask channel) => (byte)((state.ColourMask & channel) != 0 ? 1 : 0);
}
