namespace CrumbClub.Services;

/// <summary>One musician's part: bars of evenly spaced steps, repeated from the start when they are over.</summary>
internal sealed record Part(Choice<Instrument> Play, Choice<Step[][]> Notes, float Gain, float Chance);
