namespace CrumbClub.Game.Shell;

/// <summary>A record that puts itself in order once it was read from a save.</summary>
internal interface IRepairedAfterReading
{
    void OnAfterDeserialize();
}
