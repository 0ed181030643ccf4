namespace CrumbClub.Game.Shell;

// What the records take over from the running game before every save.
public sealed partial class ClickerPlayerProfileSave
{
    /// <summary>Takes over the game as it is now and writes the save file.</summary>
    public void Save()
    {
        if (ModeManager.Current == ModeType.MainMode)
            ClickerPlayerProfileStats.PopulateData();
        ClickerPlayerProfileTracking.PopulateData(ModeManager.Current);
        m_saveFile.Save();
    }
}
