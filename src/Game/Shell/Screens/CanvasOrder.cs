namespace CrumbClub.Game.Shell;

/// <summary>What lies over what: the higher the number, the nearer to the player.</summary>
public static class CanvasOrder
{
    /// <summary>Awnings in front of the world.</summary>
    public const int Banner = 5;

    /// <summary>Counters, bars and buttons over the world.</summary>
    public const int Hud = 10;

    public const int SideButtons = 20;

    /// <summary>Coins on their way to their counter.</summary>
    public const int FlyingCoins = 30;

    /// <summary>What comes up from the bottom bar.</summary>
    public const int Sheet = 100;

    public const int BottomBar = 200;

    /// <summary>The callouts of a fight, below pages and popups.</summary>
    public const int Callout = 210;

    /// <summary>A page that covers all below it, the bar as well.</summary>
    public const int Page = 220;

    public const int Popup = 300;

    /// <summary>Covers everything while the world behind it changes.</summary>
    public const int Cover = 400;

    /// <summary>Short news over whatever is open.</summary>
    public const int Toast = 450;

    /// <summary>Currencies other than coins on their way to their counter, and the bursts of presses.</summary>
    public const int FlyingTreasure = 500;

    /// <summary>Lessons lie over everything but load screens, alerts and diagnostics.</summary>
    public const int Lesson = 600;

    /// <summary>Hides everything below while the mode changes.</summary>
    public const int ModeChange = 900;

    public const int LoadScreen = 1000;

    /// <summary>News that can't wait, not even for the end of a lesson.</summary>
    public const int Alert = 1050;

    /// <summary>What developers read lies over everything.</summary>
    public const int Diagnostics = 1100;
}
