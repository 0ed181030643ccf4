/*
 * Fades letters in by scaling the alpha of their vertices. Play sets a count to zero, OnUpdate
 * raises it and marks the vertices dirty, and ModifyMesh compares it with each vertex's Uv1.X. An
 * infinite count means that no reveal is running, and the mesh is left as it is.
 */
using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

/// <summary>Writes the text of its label letter by letter, as somebody says it.</summary>
public sealed class LetterReveal : Component, IMeshModifier
{
    private const float c_lettersPerSecond = 36;

    /// <summary>Letters that are on their way at the same time.</summary>
    private const float c_softLetters = 4;

    private SmartText? m_text;
    private float m_letters = float.PositiveInfinity;

    private SmartText Label => m_text ??= Get<SmartText>()!;

    public void Play()
    {
        m_letters = 0;
        Label.MarkVerticesDirty();
    }

    public void ModifyMesh(Mesh mesh)
    {
        if (float.IsInfinity(m_letters))
            return;
        foreach (ref var vertex in mesh.Vertices)
        {
            // At a count of 10, a vertex with 8 in Uv1.X gets (10 - 8) / 4 = 0.5, and one with 6
            // or less is fully shown.
            var share = Math.Clamp((m_letters - vertex.Uv1.X) / c_softLetters, 0, 1);
            vertex.Colour = vertex.Colour * (Colour.White with { A = share });
        }
    }

    protected override void OnUpdate()
    {
        if (float.IsInfinity(m_letters))
            return;
        m_letters += Stage.Time.Delta * c_lettersPerSecond;
        if (m_letters >= Label.Generator.CharacterCount + c_softLetters)
            m_letters = float.PositiveInfinity;
        // Needed after the last step too, so that the fade is gone from the final mesh.
        Label.MarkVerticesDirty();
    }

    protected override void OnDisable() => m_letters = float.PositiveInfinity;

    /// <summary>
    /// Makes the clone look up its own label.
    /// </summary>
    protected override void OnCloned() => m_text = null;
}
