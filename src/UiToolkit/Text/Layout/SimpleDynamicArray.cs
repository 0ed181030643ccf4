using System.Numerics;

namespace CrumbClub.UiToolkit;

/// <summary>A growing buffer whose slots can be written in place. It never gives memory back.</summary>
public sealed class SimpleDynamicArray<T>(int capacity = SimpleDynamicArray<T>.DefaultCapacity)
{
    public const int DefaultCapacity = 128;

    public T[] Items { get; private set; } = new T[capacity];

    /// <summary>The slots in use; at most as many as <see cref="Items"/> has.</summary>
    public int Length { get; set; }

    public Span<T> Used => Items.AsSpan(0, Length);

    public void EnsureCapacity(int size)
    {
        if (Items.Length >= size)
            return;
        var grown = new T[Math.Max(DefaultCapacity, (int)BitOperations.RoundUpToPowerOf2((uint)size))];
        Used.CopyTo(grown);
        Items = grown;
    }

    /// <summary>Changes the length; slots that come into use keep what they held.</summary>
    public void Resize(int size)
    {
        EnsureCapacity(size);
        Length = size;
    }

    public void Clear() => Length = 0;

    public void Add(in T item)
    {
        EnsureCapacity(Length + 1);
        Items[Length++] = item;
    }

    public void AddRange(SimpleDynamicArray<T> other) => AddRange(other, 0, other.Length);

    public void AddRange(SimpleDynamicArray<T> other, int start, int length)
    {
        EnsureCapacity(Length + length);
        other.Items.AsSpan(start, length).CopyTo(Items.AsSpan(Length));
        Length += length;
    }
}
