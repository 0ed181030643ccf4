using Silk.NET.OpenGL;

namespace CrumbClub.Engine;

/// <summary>Stencil, colour mask and scissors of the card; passes on only what changes.</summary>
internal sealed class CardState(GL gl)
{
    private static readonly StencilFunction[] s_comparisons =
    [
        StencilFunction.Always, StencilFunction.Never, StencilFunction.Less, StencilFunction.Equal, StencilFunction.Lequal,
        StencilFunction.Greater, StencilFunction.Notequal, StencilFunction.Gequal, StencilFunction.Always
    ];

    private static readonly StencilOp[] s_operations =
    [
        StencilOp.Keep, StencilOp.Zero, StencilOp.Replace, StencilOp.Incr, StencilOp.Decr, StencilOp.Invert,
        StencilOp.IncrWrap, StencilOp.DecrWrap
    ];

    private StencilState m_stencil;
    private (int X, int Y, int Width, int Height) m_scissors;

    /// <summary>A known state from which a frame starts.</summary>
    public void Reset()
    {
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.ScissorTest);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        m_stencil = StencilState.Off;
        gl.Disable(EnableCap.StencilTest);
        gl.StencilMask(255);
        gl.ColorMask(true, true, true, true);
        m_scissors = default;
        gl.Scissor(0, 0, 0, 0);
    }

    public void Scissors(int x, int y, int width, int height)
    {
        if (m_scissors == (x, y, width, height))
            return;
        m_scissors = (x, y, width, height);
        gl.Scissor(x, y, (uint)width, (uint)height);
    }

    public void Stencil(in StencilState state)
    {
        if (m_stencil == state)
            return;
        if (m_stencil.ColourMask != state.ColourMask)
        {
            gl.ColorMask(
                state.ColourMask.HasFlag(ColourWriteMask.Red), state.ColourMask.HasFlag(ColourWriteMask.Green),
                state.ColourMask.HasFlag(ColourWriteMask.Blue), state.ColourMask.HasFlag(ColourWriteMask.Alpha));
        }
        if (state.IsTested)
        {
            gl.Enable(EnableCap.StencilTest);
            gl.StencilFunc(s_comparisons[(int)state.Comparison], state.Reference, (uint)state.ReadMask);
            gl.StencilOp(StencilOp.Keep, StencilOp.Keep, s_operations[(int)state.Operation]);
            gl.StencilMask((uint)state.WriteMask);
        }
        else
        {
            gl.Disable(EnableCap.StencilTest);
        }
        m_stencil = state;
    }
}
