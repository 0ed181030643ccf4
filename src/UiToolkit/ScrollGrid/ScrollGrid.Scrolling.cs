using CrumbClub.Engine;

namespace CrumbClub.UiToolkit;

// Finds rows by their place, and moves the list to them.
public sealed partial class ScrollGrid
{
    private ScrollOnInit? m_scrollOnInit;
    private Motion? m_currentTween;
    private bool m_beginSnapToMiddleRow;

    /// <summary>After a drag, the row nearest to the middle of the view moves there.</summary>
    public bool SpringSnap { get; set; }

    /// <summary>Units a second; a faster list is left alone.</summary>
    public float SpringSnapVelocityBelow { get; set; } = 500;

    public float SpringSnapDuration { get; set; } = 0.3f;

    public Func<float, float> SpringSnapEaseType { get; set; } = Easing.OutCubic;

    /// <summary>0 is the start of the list, 1 its end.</summary>
    public float NormalisedScrollPosition
    {
        get => IsHorizontal ? ScrollRect.HorizontalNormalisedPosition : 1 - ScrollRect.VerticalNormalisedPosition;
        set
        {
            if (IsHorizontal)
                ScrollRect.HorizontalNormalisedPosition = value;
            else
                ScrollRect.VerticalNormalisedPosition = 1 - value;
        }
    }

    /// <summary>Whether the player has moved the list since the game did so last.</summary>
    public bool WasMovedByPlayer { get; private set; }

    /// <summary>Jumps to an item. 0 puts its row at the start of the view, 1 at the end.</summary>
    public void MoveToIndex(int index, float alignment = 0.5f)
    {
        if (IsInitialised)
            JumpTo(index, alignment);
        else
            m_scrollOnInit = new ScrollOnInit(index, alignment);
    }

    /// <summary>Glides to an item, from another one if that is given.</summary>
    public void TweenScrollToIndex(
        int index, float alignment = 0.5f, float duration = 0, Func<float, float>? ease = null, int fromIndex = -1)
    {
        m_beginSnapToMiddleRow = false;
        if (!IsInitialised)
        {
            m_scrollOnInit = new ScrollOnInit(index, alignment, duration, ease, fromIndex);
            return;
        }
        if (fromIndex >= 0)
            JumpTo(fromIndex, alignment);
        StartTween(GetScrollPositionForIndex(index, alignment), duration, ease ?? Easing.OutCubic);
    }

    /// <summary>Leaves the list where it is.</summary>
    public void StopCurrentTween()
    {
        m_currentTween?.Stop();
        m_currentTween = null;
    }

    public float GetScrollPositionForIndex(int index, float alignment = 0.5f)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, m_scrollGridObjects.Length);
        return ScrollPositionForRow(m_gridRows[FindRowIndex(index)], alignment);
    }

    public void OnBeginDrag()
    {
        StopCurrentTween();
        WasMovedByPlayer = true;
        m_beginSnapToMiddleRow = false;
    }

    public void OnEndDrag() => m_beginSnapToMiddleRow |= SpringSnap && m_gridRows.Count > 1;

    private void JumpTo(int index, float alignment)
    {
        NormalisedScrollPosition = GetScrollPositionForIndex(index, alignment);
        m_dirty = true;
        WasMovedByPlayer = false;
    }

    private void StartTween(float target, float duration, Func<float, float> ease)
    {
        StopCurrentTween();
        WasMovedByPlayer = false;
        var start = NormalisedScrollPosition;
        m_currentTween = Stage.Motions.Play(
            this, duration, share => NormalisedScrollPosition = start + (target - start) * share, ease);
    }

    private void JumpToFirstPlace()
    {
        // The list may have become shorter since.
        if (Math.Max(m_scrollOnInit?.ToIndex ?? 0, m_scrollOnInit?.FromIndex ?? 0) >= m_scrollGridObjects.Length)
            m_scrollOnInit = null;
        if (m_scrollOnInit is not { } request)
            return;
        var index = request.Duration > 0 ? request.FromIndex : request.ToIndex;
        if (index >= 0)
            NormalisedScrollPosition = GetScrollPositionForIndex(index, request.Alignment);
    }

    private void Initialise()
    {
        IsInitialised = true;
        if (m_scrollOnInit is { Duration: > 0 } request)
            TweenScrollToIndex(request.ToIndex, request.Alignment, request.Duration, request.Ease);
        m_scrollOnInit = null;
        ScrollGridInitialised?.Invoke(this);
    }

    private void SpringSnapToMiddleRow()
    {
        if (Math.Abs(Along(ScrollRect.Velocity)) >= SpringSnapVelocityBelow)
            return;
        m_beginSnapToMiddleRow = false;
        // The list may have been emptied since it was let go.
        if (m_gridRows.Count == 0 || m_currentTween is { IsPlaying: true })
            return;
        var position = Math.Clamp(NormalisedScrollPosition, 0, 1);
        var middle = (ContentLength - ViewportLength) * position + ViewportLength / 2;
        var row = FindLastVisibleRowIndex((int)MathF.Round(position * (m_gridRows.Count - 1)), middle);
        StartTween(ScrollPositionForRow(m_gridRows[row], 0.5f), SpringSnapDuration, SpringSnapEaseType);
    }

    private float ScrollPositionForRow(GridRow row, float alignment)
    {
        var position = row.YPos + (row.Height - ViewportLength) * alignment;
        if (alignment == 0)
            position -= RowSpacing;
        else if (alignment == 1)
            position += RowSpacing;
        var room = ContentLength - ViewportLength;
        return room > 0 ? Math.Clamp(position / room, 0, 1) : 0;
    }

    /// <summary>Searches from a row near by. The result may be one row too early, which does no harm.</summary>
    private int FindFirstVisibleRowIndex(int index, float viewStart)
    {
        if (viewStart < m_gridRows[index].End)
        {
            while (index > 0 && viewStart < m_gridRows[index - 1].End)
                index--;
        }
        else
        {
            while (index < m_gridRows.Count - 1 && m_gridRows[index + 1].End < viewStart)
                index++;
        }
        return index;
    }

    private int FindLastVisibleRowIndex(int index, float viewEnd)
    {
        if (viewEnd > m_gridRows[index].YPos)
        {
            while (index < m_gridRows.Count - 1 && m_gridRows[index + 1].YPos < viewEnd)
                index++;
        }
        else
        {
            while (index > 0 && viewEnd < m_gridRows[index - 1].YPos)
                index--;
        }
        return index;
    }

    private int FindRowIndex(int objectIndex)
    {
        var index = Math.Min(objectIndex / m_columnPreferences.Length, m_gridRows.Count - 1);
        while (m_gridRows[index].FirstIdx > objectIndex)
            index--;
        while (m_gridRows[index].LastIdx < objectIndex)
            index++;
        return index;
    }
}
