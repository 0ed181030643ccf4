/*
 * Starts a test game with all its managers and gives tests short ways to set coins, cats, buffs
 * and progress. Cats come either from Breed, with round numbers that make results easy to work
 * out, or from the game's own tables through HireNext. Most calls act on the manager instances of
 * the running game, so only one kitchen should be in use at a time. Disposing it ends the game.
 */
using System.Numerics;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Progression;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game;

/// <summary>All managers at work, and cats whose numbers a test chooses.</summary>
internal sealed class Kitchen : IDisposable
{
    public Kitchen(string? saveFolder = null, double secondsAway = 0)
    {
        Game = new TestGame(saveFolder);
        // The clock has to move before the managers are added, so that they start with the time
        // away already past.
        Game.Clock.Advance(secondsAway);
        Game.AddAllManagers();
        App.GameStateManager.ShouldSaveLastDateTime = true;
    }

    public TestGame Game { get; }

    public ClickerEngine Engine => ClickerEngine.Instance!;

    public WorldProgressionManager World => WorldProgressionManager.Instance!;

    public ProgressionData Progression => World.CurrentProgressionData;

    public double Coins
    {
        get => Game.Wallet.GetCurrency(CurrencyType.Soft).Value;
        set => Game.Wallet.SetCurrency(CurrencyType.Soft, value, save: false, updateUI: false);
    }

    public static void Tap() => App.GameEventManager.PlayerClicked(Vector2.Zero);

    /// <summary>
    /// The ID comes from the output alone: an output of 2 gives cat_2, and two breeds with equal
    /// output share it.
    /// </summary>
    public static GeneratorDefinition Breed(double output, double critChance = 0) => new()
    {
        ID = $"cat_{output}",
        GeneratorFrequency = 1,
        GeneratorBase = output,
        CostBase = 10,
        CostGrowthRate = 1.07,
        LevelCaps = [2000, 3000],
        LevelCapMultipliers = [0, 1],
        CritChanceBase = critChance,
        CritMultiplierBase = 5,
    };

    /// <summary>Gives the main cat other numbers.</summary>
    public ClickerBaseGenerator MainCat(double output, double level = 1, double critChance = 0)
    {
        // The main cat stays the same object and is only set up again, so it is removed from its
        // old role first.
        Engine.BaseClickerGenerator.Remove();
        Engine.BaseClickerGenerator.Initialize(Breed(output, critChance), new GeneratorSave { Level = level });
        return Engine.BaseClickerGenerator;
    }

    /// <summary>Puts a cat to work that knows that many tricks of those it can learn.</summary>
    public IdleBaseGenerator Hire(double output, double level = 1, string[]? tricks = null, int learnt = 0)
    {
        var breed = Breed(output);
        // The tricks are listed under the breed's ID before Initialize, which itself receives only
        // the breed and the save.
        if (tricks is not null)
            App.DefinitionManager.GetGeneratorBuffSetDefinitionDefinitions().Add(new() { ID = breed.ID, BuffIDs = [.. tricks] });
        var cat = new IdleBaseGenerator();
        cat.Initialize(breed, new GeneratorSave { Level = level, BuffUnlockedCount = learnt });
        Engine.BaseIdleGenerators.Add(cat);
        return cat;
    }

    public Buff Buff(BuffType type, double value, double seconds = 0, string target = "Clicker", bool additive = false) =>
        Engine.BuffManager.AddBuffDefinition(
            new BuffDefinition
            {
                ID = type.ToString(),
                BuffTargetType = target,
                BuffType = type,
                Value = value,
                Duration = seconds,
                IsAdditive = additive,
            },
            1)!;

    /// <summary>Puts a cat of the tables to work without paying.</summary>
    public IdleBaseGenerator HireNext()
    {
        // Needs a locked cat that is not premium. The new cat joins at the end of the list, where
        // the next line finds it.
        Engine.RewardIdleGenerator(Engine.GetNextLockedIdleGenerator(includePremium: false)!);
        return Engine.BaseIdleGenerators[^1];
    }

    public void StandIn(double trophies, double node = 0)
    {
        (Progression.WorldProgression, Progression.Node, Progression.SubNode) = (trophies, node, 0);
        World.ProgressionMade();
    }

    public void EatUp()
    {
        // Advances by the whole size of the current sub node, then plays on briefly so that what
        // follows can happen.
        World.ProgressSubNodeWithAllGenerators(Progression.SubNodeMax);
        Game.Play(0.4);
    }

    public void Dispose() => Game.Dispose();
}
