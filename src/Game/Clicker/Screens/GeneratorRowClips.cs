using CrumbClub.Engine;

namespace CrumbClub.Game.Clicker;

/// <summary>How the rows of cats and powers move when something good happens to them.</summary>
internal static class GeneratorRowClips
{
    public const string LevelUp = "GeneratorLevelUp";
    public const string LevelUpMilestone = "GeneratorLevelUpMilestone";
    public const string PurchaseLevelCap = "IdleGeneratorPurchaseLevelCap";
    public const string PurchaseBuff = "IdleGeneratorPurchaseBuff";
    public const string Purchased = "IdleGeneratorPurchased";
    public const string SkillLevelUp = "SkillLevelUp";
    public const string SkillUnlock = "SkillUnlock";

    private const string c_picture = "Body/Picture";

    public static AnimationClip[] Generators { get; } =
    [
        Jump(LevelUp), Swell(LevelUpMilestone, "Body/Bar", 1.03f, 1.5f), Swell(PurchaseBuff, "Body/Trick", 1.3f, 1.3f),
        Swell(PurchaseLevelCap, "Body/Stars", 1.5f, 1.5f), Arrive()
    ];

    public static AnimationClip[] Skills { get; } = [Jump(SkillLevelUp), Swell(SkillUnlock, c_picture, 1.25f, 1.25f)];

    /// <summary>Plays a clip on a layer of its own, so that others go on. If it is running already, it restarts or is queued.</summary>
    public static void Play(ClipPlayer player, string clip, bool stopExisting)
    {
        var layer = clip switch
        {
            LevelUp or SkillLevelUp => 1,
            LevelUpMilestone or SkillUnlock => 2,
            PurchaseBuff => 3,
            PurchaseLevelCap => 4,
            _ => 5
        };
        if (stopExisting)
            player.Play(clip, layer);
        else
            player.CrossFadeQueued(clip, 0, layer);
    }

    private static AnimationClip Jump(string name) => new AnimationClip(name, 0.3f)
        .Move(c_picture, PoseChannel.Y, new(0, 0), new(0.1f, 12, Easing.OutQuad), new(0.22f, 0), new(0.3f, 0))
        .Move(c_picture, PoseChannel.ScaleX, new(0, 1.06f), new(0.1f, 0.97f), new(0.22f, 1.05f), new(0.3f, 1))
        .Move(c_picture, PoseChannel.ScaleY, new(0, 0.94f), new(0.1f, 1.04f), new(0.22f, 0.95f), new(0.3f, 1));

    private static AnimationClip Swell(string name, string part, float width, float height) => new AnimationClip(name, 0.4f)
        .Move(part, PoseChannel.ScaleX, new(0, 1), new(0.12f, width), new(0.4f, 1))
        .Move(part, PoseChannel.ScaleY, new(0, 1), new(0.12f, height), new(0.4f, 1));

    private static AnimationClip Arrive() => new AnimationClip(Purchased, 0.45f)
        .Move("Body", PoseChannel.ScaleX, new(0, 0.8f, Easing.OutBack), new(0.45f, 1))
        .Move("Body", PoseChannel.ScaleY, new(0, 0.5f, Easing.OutBack), new(0.45f, 1));
}
