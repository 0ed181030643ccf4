namespace CrumbClub.Services;

/// <summary>Notes how players answer offers. There is no service to tell yet, so the notes stay with whoever listens.</summary>
public static class CTAAnalytics
{
    /// <summary>Name, subcategory and answer of each note.</summary>
    public static event Action<string, string, CountType>? Sent;

    public static void Send(string name, string subcategory, CountType countType) =>
        Sent?.Invoke(name, subcategory, countType);
}
