namespace CrumbClub.Core;

/// <summary>Provides facts for customer support, which go into the support link.</summary>
public interface ISupportInfoProvider
{
    /// <summary>Adds its entries, replacing those of the same key from other providers.</summary>
    void AppendSupportArgs(Dictionary<string, string> argsDictionary);
}
