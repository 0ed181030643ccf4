using System.Text.RegularExpressions;
using CrumbClub.Engine;

namespace CrumbClub.Localisation;

/// <summary>Keeps a label's text in the current language.</summary>
public abstract partial class LocaliseTextBase : Component
{
    private readonly List<Replacement> m_replacements = [];
    private Action? m_localise;
    private string? m_key;
    private bool m_started;

    /// <summary>The key of the text. Nothing is shown without one.</summary>
    public string? Key
    {
        get => m_key;
        set
        {
            m_key = value;
            Localise();
        }
    }

    /// <summary>Whether the text is shown in capitals.</summary>
    public bool Capitalise { get; set; }

    /// <summary>What fills the text's placeholders from the next time it is written.</summary>
    public object?[]? Parameters { get; set; }

    /// <summary>Puts a text into the label.</summary>
    protected abstract string Value { set; }

    /// <summary>Takes the label's present text as the key.</summary>
    public abstract void SetDefaultKey();

    /// <summary>Writes the text anew.</summary>
    public void Localise()
    {
        if (string.IsNullOrEmpty(m_key))
        {
            Value = "";
            return;
        }

        string text = new LocalisedValue(m_key, Parameters);
        for (var i = m_replacements.Count - 1; i >= 0; i--)
            if (!string.IsNullOrEmpty(m_replacements[i].Tag))
                text = text.Replace(m_replacements[i].Tag, m_replacements[i].GetValue(), StringComparison.Ordinal);
        Value = Capitalise ? ToCapitals(text) : text;
    }

    public void SetText(string? key, params object?[]? parameters)
    {
        Parameters = parameters;
        Key = key;
    }

    public void SetText(LocalisedValue localised) => SetText(localised.Key, localised.Params);

    public void UpdateParameters(params object?[]? parameters)
    {
        Parameters = parameters;
        Localise();
    }

    /// <summary>Has a part of the text replaced from the next time it is written. Later additions go first.</summary>
    public void AddReplacement(string tagName, string value, bool localiseValue) =>
        m_replacements.Add(new Replacement(tagName, value, localiseValue));

    public void RemoveReplacement(string tagName) => m_replacements.RemoveAll(replacement => replacement.Tag == tagName);

    public void ClearReplacements() => m_replacements.Clear();

    protected override void OnEnable()
    {
        LocalisationManager.OnLanguageChangedEvent -= m_localise;
        LocalisationManager.OnLanguageChangedEvent += m_localise ??= Localise;
        if (m_started)
            Localise();
    }

    protected override void OnStart()
    {
        m_started = true;
        Localise();
    }

    protected override void OnDisable() => LocalisationManager.OnLanguageChangedEvent -= m_localise;

    protected override void OnCloned() => (m_started, m_localise) = (false, null);

    /// <summary>Capitalises everything but markup tags: their values, such as the colour "gold", are case-sensitive.</summary>
    private static string ToCapitals(string text) => TagOrWords().Replace(
        text, static part => part.Value[0] == '<' ? part.Value : part.Value.ToUpper(LocalisationManager.Instance.CultureInfo));

    [GeneratedRegex("<[a-zA-Z/][^<>]*>|<?[^<]+")]
    private static partial Regex TagOrWords();
}
