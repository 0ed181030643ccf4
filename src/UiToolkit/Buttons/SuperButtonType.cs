namespace CrumbClub.UiToolkit;

/// <summary>The kinds of buttons that the toolkit has names for. A game may add its own, up to 31.</summary>
public static class SuperButtonType
{
    public const int Default = 0;

    /// <summary>Call to action: what the player most likely wants.</summary>
    public const int CTA = 1;

    /// <summary>What brings the player to the shop.</summary>
    public const int CTS = 2;

    public const int Loading = 3;
    public const int Social = 4;
    public const int Subscription = 5;
}
