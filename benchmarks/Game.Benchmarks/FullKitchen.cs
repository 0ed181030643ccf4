using System.Diagnostics;
using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Shell;
using CrumbClub.Robot;

namespace CrumbClub.Game.Benchmarks;

/// <summary>A late game: as many cats and buffs as players ever have at once, and food that never ends.</summary>
internal sealed class FullKitchen : IDisposable
{
    private const int c_cats = 40;
    private const int c_buffs = 60;
    private const int c_rounds = 30;
    private const int c_framesARound = 200;
    private const double c_frame = 1 / 30.0;

    private readonly HeadlessGame m_game = new(seed: 1);

    public FullKitchen()
    {
        var engine = m_game.Engine;
        var world = m_game.World;
        world.CurrentProgressionData.WorldProgression = 500;
        world.ProgressionMade();
        for (var i = 0; i < c_cats; i++)
        {
            var cat = new IdleBaseGenerator();
            cat.Initialize(Breed(i), new GeneratorSave { Level = 500 + i });
            engine.BaseIdleGenerators.Add(cat);
        }
        for (var i = 0; engine.BuffManager.GetActiveBuffs().Count < c_buffs; i++)
        {
            var isTimed = i % 3 == 0;
            engine.BuffManager.AddBuffDefinition(
                new BuffDefinition
                {
                    ID = $"buff_{i}",
                    BuffTargetType = i % 2 == 0 ? nameof(BuffTargetType.Global) : engine.BaseIdleGenerators[i % c_cats].ID,
                    Value = 0.01,
                    Duration = isTimed ? 1e9 : 0,
                },
                1);
        }
    }

    /// <summary>The fastest round counts: a busy machine disturbs the others.</summary>
    public (double Milliseconds, long Bytes) MeasureFrame() => Measure(() => m_game.Step(c_frame));

    public (double Milliseconds, long Bytes) MeasureBite() =>
        Measure(static () => App.GameEventManager.PlayerClicked(Vector2.Zero));

    public void Dispose() => m_game.Dispose();

    private static GeneratorDefinition Breed(int index) => new()
    {
        ID = $"cat_{index}",
        GeneratorFrequency = 1,
        GeneratorBase = 1 + index,
        CostBase = 10,
        CostGrowthRate = 1.05,
        LevelCaps = [10000],
        LevelCapMultipliers = [2],
        CritMultiplierBase = 2,
    };

    private static (double Milliseconds, long Bytes) Measure(Action work)
    {
        var (best, least) = (double.MaxValue, long.MaxValue);
        for (var round = 0; round < c_rounds; round++)
        {
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < c_framesARound; i++)
                work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / c_framesARound);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - bytes);
        }
        return (best, least / c_framesARound);
    }
}
