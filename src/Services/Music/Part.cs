namespace CrumbClub.Services;

/// <summary>What one player of the band plays: bars of evenly spaced steps, begun anew when they are over.</summary>
internal sealed record Part(Choice<Instrument> Play, Choice<Step[][]> Notes, float Gain, float Chance);
