using System.Numerics;
using CrumbClub.Engine;

namespace CrumbClub.Game.Social;

/// <summary>The drops from the watering can.</summary>
internal static class WaterDrops
{
    private static readonly Colour s_water = Colour.Html("#63C8F2");

    public static ParticleEffect Create(ArtLibrary art) => new()
    {
        Sprites = [art.Get("fx/dot")],
        Burst = (16, 22),
        Life = (0.5f, 0.9f),
        Area = new Vector2(60, 30),
        Direction = (250, 300),
        Speed = (100, 360),
        Gravity = new Vector2(0, -1200),
        Size = (0.5f, 1),
        ColourOverLife = new Gradient(s_water, s_water.WithAlpha(0)),
    };
}
