namespace CrumbClub.UiToolkit;

/// <summary>Takes a finished line; false ends the walk over the text.</summary>
internal delegate bool ProcessLineDelegate(float lineWidth, float lineHeight);
