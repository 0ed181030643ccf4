using System.Numerics;
using CrumbClub.Engine;
using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Social;

/// <summary>The drops from the watering can.</summary>
internal static class WaterDrops
{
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
        ColourOverLife = new Gradient(ColourManager.GetBlues(1), ColourManager.GetBlues(1).WithAlpha(0)),
    };
}
