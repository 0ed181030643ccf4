namespace CrumbClub.Engine;

/// <summary>The machine lacks something without which the game can't start; the message tells the player what.</summary>
public sealed class PlatformException(string message) : Exception(message);
