namespace CrumbClub.Engine;

/// <summary>One number, vector or matrix for a shader, or a row of them.</summary>
internal sealed class ShaderValue(int width, float[] numbers)
{
    /// <summary>Numbers in each element: 1, 4 or 16.</summary>
    public int Width { get; } = width;

    public float[] Numbers { get; private set; } = numbers;

    public void Set(ReadOnlySpan<float> numbers)
    {
        if (Numbers.Length != numbers.Length)
            Numbers = new float[numbers.Length];
        numbers.CopyTo(Numbers);
    }
}
