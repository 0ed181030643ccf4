using CrumbClub.Engine;

namespace CrumbClub.Game.Items;

/// <summary>The clips of all cats, and the animator that chooses among them for big cats.</summary>
public static class CatMovements
{
    public const string EatTrigger = "Eat";
    public const string CheerTrigger = "Cheer";
    public const string RejoiceTrigger = "Rejoice";
    public const string SkillTrigger = "Skill1";
    public const string CryingSwitch = "Crying";

    private static readonly Lazy<CatClips> s_clips = new(static () =>
        CatClips.Load(Path.Combine(AppContext.BaseDirectory, "content", "art", "poses.json")));

    public static CatClips Clips => s_clips.Value;

    /// <summary>The animator of the player's cat and of rivals, controlled by the triggers and the switch above.</summary>
    public static AnimatorGraph CreateGraph()
    {
        var graph = new AnimatorGraph(Clips.All)
            .FromAny(CatClips.Cheer, 0.06f, AnimatorCondition.Trigger(CheerTrigger))
            .FromAny(CatClips.Cheer2, 0.06f, AnimatorCondition.Trigger(RejoiceTrigger))
            .FromAny(CatClips.Skill1, 0.06f, AnimatorCondition.Trigger(SkillTrigger))
            .From(CatClips.Crying, CatClips.Idle, 0.15f, AnimatorCondition.IsFalse(CryingSwitch))
            .From(CatClips.Crying, CatClips.CryingEat, 0.04f, AnimatorCondition.Trigger(EatTrigger))
            .From(CatClips.CryingEat, CatClips.CryingEat, 0.04f, AnimatorCondition.Trigger(EatTrigger))
            .AfterEnd(CatClips.CryingEat, CatClips.Crying, 0.04f);
        foreach (var state in (ReadOnlySpan<string>)[CatClips.Idle, CatClips.Idle2, CatClips.Eat])
        {
            graph.From(state, CatClips.Crying, 0.12f, AnimatorCondition.IsTrue(CryingSwitch))
                .From(state, CatClips.Eat, 0.04f, AnimatorCondition.Trigger(EatTrigger));
        }
        foreach (var state in (ReadOnlySpan<string>)[CatClips.Eat, CatClips.Idle2, CatClips.Cheer, CatClips.Cheer2, CatClips.Skill1])
            graph.AfterEnd(state, CatClips.Idle, 0.12f);
        return graph;
    }
}
