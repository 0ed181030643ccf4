using CrumbClub.Game.Items;

namespace CrumbClub.CatStudio;

/// <summary>One of the tables of looks.</summary>
/// <param name="Key">What it is called in its file.</param>
internal sealed record LookTable(string Name, string Key, Func<CatStyleDatabases, CatStyleDatabase> Find)
{
    public static IReadOnlyList<LookTable> All { get; } =
    [
        new("Base", "m_baseCatStyleDatabase", static looks => looks.BaseCatStyles),
        new("Hired", "m_idleCatStyleDatabase", static looks => looks.IdleCatStyles),
        new("Party", "m_eventIdleCatStyleDatabase", static looks => looks.EventIdleCatStyles),
        new("Rivals", "m_adversaryCatStyleDatabase", static looks => looks.AdversaryCatStyles),
        new("Patterns", "PatternTemplates", static looks => looks.PatternTemplates),
    ];

    public static LookTable Hired => All[1];
}
