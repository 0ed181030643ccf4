/*
 * Carries a key with its parameters and asks LocalisationManager for the text at each conversion,
 * so one value can give different texts before and after a language change.
 */
namespace CrumbClub.Localisation;

/// <summary>A text's key and parameters, translated only when it is converted to a string.</summary>
public readonly struct LocalisedValue(string? key, object?[]? values)
{
    private readonly string? m_key = key;
    private readonly object?[]? m_values = values;

    public LocalisedValue(string? key)
        : this(key, null)
    {
    }

    public string? Key => m_key;

    public object?[]? Params => m_values;

    public static implicit operator LocalisedValue(string? key) => new(key);

    public static implicit operator string(LocalisedValue value) => value.ToString();

    public bool IsValid() => !string.IsNullOrEmpty(m_key);

    /// <summary>
    /// An empty array counts as no parameters, just as null does, and takes the plain translation.
    /// </summary>
    public override string ToString() => m_values is { Length: > 0 }
        ? LocalisationManager.Instance.TranslateWithParameter(m_key, m_values)
        : LocalisationManager.Instance.Translate(m_key);
}
