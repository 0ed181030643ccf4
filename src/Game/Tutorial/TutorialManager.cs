using CrumbClub.Game.Interface;

namespace CrumbClub.Game.Tutorial;

/// <summary>Says what a lesson allows. As long as there are no lessons, that is everything.</summary>
public static class TutorialManager
{
    [ThreadStatic]
    private static List<UberButton>? s_buttons;

    [ThreadStatic]
    private static List<IGameScrollGridProvider>? s_lists;

    public static bool IsInSequence => false;

    /// <summary>The lesson that runs is the one about surprise bowls.</summary>
    public static bool IsGachaSequence => false;

    /// <summary>Only the button that the lesson points at can be pressed.</summary>
    public static bool ForcedInput => false;

    public static bool IsBootTutorial => false;

    /// <summary>The buttons on screen that a lesson can point at.</summary>
    public static IReadOnlyList<UberButton> Buttons => s_buttons ??= [];

    /// <summary>The lists on screen that a lesson can scroll.</summary>
    public static IReadOnlyList<IGameScrollGridProvider> Lists => s_lists ??= [];

    public static void RegisterScrollGridProvider(IGameScrollGridProvider list) => (s_lists ??= []).Add(list);

    public static void UnregisterScrollGridProvider(IGameScrollGridProvider list) => s_lists?.Remove(list);

    public static void RegisterUberButton(UberButton button) => (s_buttons ??= []).Add(button);

    public static void UnregisterUberButton(UberButton button) => s_buttons?.Remove(button);

    /// <summary>Whether the button may give way under the finger.</summary>
    public static bool CanPress(UberButton button) => true;

    /// <summary>Whether a press counts. The press that a lesson waits for ends the waiting.</summary>
    public static bool InputAvailable(UberButton button) => true;
}
