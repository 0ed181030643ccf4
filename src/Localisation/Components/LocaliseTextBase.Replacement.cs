namespace CrumbClub.Localisation;

public abstract partial class LocaliseTextBase
{
    /// <summary>Something in the text that gives way to something else, which may be a key itself.</summary>
    public readonly record struct Replacement(string Tag, string Value, bool LocaliseValue)
    {
        public string GetValue() => LocaliseValue ? LocalisationManager.Instance.Translate(Value) : Value;
    }
}
