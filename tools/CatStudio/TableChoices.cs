using CrumbClub.Engine;
using CrumbClub.Game.Items;
using CrumbClub.Game.Shell;

namespace CrumbClub.CatStudio;

/// <summary>The row of tables at the top of a page.</summary>
internal static class TableChoices
{
    /// <summary>Tells which table is chosen, the first time at once.</summary>
    public static Choices Add(SceneObject page, Options options, Action<CatStyleDatabase> chosen)
    {
        var choices = Choices.Add(page, 36, 294, 1008, 94, LookTable.All.Count);
        choices.AddOptions(LookTable.All.Select(static table => table.Name));
        choices.Chosen += Tell;
        choices.Value = LookTable.All.ToList().IndexOf(options.Tables[0]);
        Tell();
        return choices;

        void Tell() => chosen(LookTable.All[choices.Value].Find(App.DefinitionManager.GetCatStyleDatabases()));
    }
}
