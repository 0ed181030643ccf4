namespace CrumbClub.Services;

/// <summary>The short pieces that celebrate something, by the names of their scores.</summary>
public static class Stings
{
    public const string Victory = "sting-victory";
    public const string Defeat = "sting-defeat";

    /// <summary>For a surprise bowl; its lid goes up two seconds later.</summary>
    public const string Surprise = "sting-surprise";

    /// <summary>For a crowning; its last chord comes with the crown, after a second and a half.</summary>
    public const string Crown = "sting-crown";

    public const string Friend = "sting-friend";
    public const string Prize = "sting-prize";
    public const string Level = "sting-level";

    /// <summary>The sound effect that replaces a sting while the music is off; null where another effect plays anyway.</summary>
    internal static string? EffectOf(string sting) => sting switch
    {
        Victory => "boss/victory",
        Defeat => "boss/defeat",
        Surprise => "ui/sparkle",
        Crown => "rewards/level-up-large",
        Prize => "rewards/milestone",
        Friend => "cat/hello",
        _ => null
    };
}
