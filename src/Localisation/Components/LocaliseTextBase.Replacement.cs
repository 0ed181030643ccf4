namespace CrumbClub.Localisation;

public abstract partial class LocaliseTextBase
{
    /// <summary>A tag in the text and its replacement, which may be a key to translate.</summary>
    public readonly record struct Replacement(string Tag, string Value, bool LocaliseValue)
    {
        public string GetValue() => LocaliseValue ? LocalisationManager.Instance.Translate(Value) : Value;
    }
}
