namespace CrumbClub.Core;

/// <summary>A run of consecutive indices whose items lie side by side in the dense array.</summary>
public readonly record struct StaticCompactArraySpan(int Start, int Count, int BufferIndex);
