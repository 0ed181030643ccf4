namespace CrumbClub.UiToolkit;

/// <summary>The shapes of an Arabic letter by its place in the word.</summary>
public readonly record struct ArabicLetterVariant(char Isolated, char Initial, char Medial, char Final)
{
    /// <summary>Whether the letter reaches out to the one after it.</summary>
    public bool JoinsForward => Medial != Final;
}
