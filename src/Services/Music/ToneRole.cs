namespace CrumbClub.Services;

/// <summary>What a written note refers to.</summary>
internal enum ToneRole
{
    Certain,
    Bass,
    OtherBass,

    /// <summary>Leads to the next bar's bass.</summary>
    Leading,

    OfChord
}
