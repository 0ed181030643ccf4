namespace CrumbClub.Game.Progression;

/// <summary>The looks of districts and of parties.</summary>
public sealed class ProgressionThemeDatabase
{
    public List<ProgressionTheme> Themes { get; init; } = [];

    public List<ProgressionTheme> EventThemes { get; init; } = [];

    public ProgressionTheme? GetThemeByID(string id) => Themes.Find(theme => theme.ID == id);

    public ProgressionTheme? GetThemeByFoodTag(FoodTag tag) =>
        Themes.Find(theme => theme.FoodTag == tag) ?? EventThemes.Find(theme => theme.FoodTag == tag);

    public ProgressionTheme? GetEventThemeByID(string id) => EventThemes.Find(theme => theme.ID == id);
}
