namespace CrumbClub.Engine;

/// <summary>Two bounds between which each particle gets its own value.</summary>
public readonly record struct ParticleRange(float Least, float Most)
{
    public static implicit operator ParticleRange(float value) => new(value, value);

    public static implicit operator ParticleRange((float Least, float Most) bounds) => new(bounds.Least, bounds.Most);

    internal float Pick(Random random) => Least + (Most - Least) * random.NextSingle();
}
