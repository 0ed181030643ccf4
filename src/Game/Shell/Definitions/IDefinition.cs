namespace CrumbClub.Game.Shell;

/// <summary>A row of a table that others name by its id.</summary>
public interface IDefinition
{
    string ID { get; }
}
