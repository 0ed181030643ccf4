/*
 * Carries the text that SuperButtonTextHandler puts on a button's label.
 */
namespace CrumbClub.UiToolkit;

public readonly record struct SuperButtonText(string Text) : ISuperButtonContent;
