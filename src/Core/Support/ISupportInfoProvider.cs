namespace CrumbClub.Core;

/// <summary>Knows something that helps customer support; it goes into the support link.</summary>
public interface ISupportInfoProvider
{
    /// <summary>Sets its entries, also those that others have set.</summary>
    void AppendSupportArgs(Dictionary<string, string> argsDictionary);
}
