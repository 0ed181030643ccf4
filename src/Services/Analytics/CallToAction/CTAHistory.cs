/*
 * Keeps the counts of one offer in memory and its lifetime counts in storage, as JSON under the
 * offer's name. The constructor loads them, the Increment methods only change memory, and
 * UpdateStorage has to follow for a change to last. The session's count isn't stored and begins at
 * 0 with each new object.
 */
using CrumbClub.Core;

namespace CrumbClub.Services;

/// <summary>How often an offer was shown and taken.</summary>
public sealed class CTAHistory
{
    private readonly string m_name;
    private readonly IAnalyticsStorage m_storage;
    private bool m_dirty;

    public CTAHistory(string name, IAnalyticsStorage storage)
    {
        (m_name, m_storage) = (name, storage);
        if (JSON.Deserialise(storage.GetString(name, null)) is not Dictionary<string, object?> counts)
            return;
        // Whole numbers are expected as long here; a missing count, or one of another type,
        // becomes 0.
        ImpressionCount = (int)(counts.GetValueOrDefault(nameof(ImpressionCount)) as long? ?? 0);
        ConversionCount = (int)(counts.GetValueOrDefault(nameof(ConversionCount)) as long? ?? 0);
    }

    /// <summary>Since the game was started.</summary>
    public int NumberOfImpressionsThisSession { get; private set; }

    public int ImpressionCount { get; private set; }

    public int ConversionCount { get; private set; }

    public void IncrementViews()
    {
        NumberOfImpressionsThisSession++;
        ImpressionCount++;
        m_dirty = true;
    }

    public void IncrementConversions()
    {
        ConversionCount++;
        m_dirty = true;
    }

    public void UpdateStorage()
    {
        // Clicks and skips get here without a change and so cost no write or flush.
        if (!m_dirty)
            return;
        m_storage.SetString(m_name, JSON.Serialise(new Dictionary<string, object?>
        {
            [nameof(ImpressionCount)] = ImpressionCount,
            [nameof(ConversionCount)] = ConversionCount,
        }));
        m_storage.Flush();
        m_dirty = false;
    }
}
