namespace CrumbClub.Game.Items;

/// <summary>The eyes and mouths of a cat, by the names that the poses use.</summary>
internal static class CatFace
{
    public const int EyesSwitch = 0;
    public const int MouthSwitch = 1;
    public const int BlinkSwitch = 2;

    public const int Crying = 3;

    public static readonly string[] s_switches = ["eyes", "mouth", "blink"];

    public static readonly string[] s_eyes = ["open", "happy", "shut", "cry"];

    public static readonly string[] s_mouths = ["closed", "open", "sad"];

    private const int c_open = 0;
    private const int c_shut = 2;

    /// <summary>Only open eyes blink.</summary>
    public static int Eyes(string name, bool blinks)
    {
        var eyes = Math.Max(Array.IndexOf(s_eyes, name), c_open);
        return blinks && eyes == c_open ? c_shut : eyes;
    }

    public static int Mouth(string name) => Math.Max(Array.IndexOf(s_mouths, name), 0);
}
