namespace CrumbClub.Play;

// Two players on one machine take turns: only one game is open at a time.
internal sealed partial class PlayedGame
{
    /// <summary>Closes the window, so that somebody else can play.</summary>
    public void Leave() => Close();

    public void Return(double secondsLater = 5)
    {
        m_clock.Advance(secondsLater);
        Open();
    }

    /// <summary>Ends the game as a power cut does: what wasn't saved by now is lost.</summary>
    public void Kill()
    {
        var files = Directory.GetFiles(m_folder).Where(static file => Path.GetExtension(file) != ".lock")
            .ToDictionary(static file => file, File.ReadAllBytes);
        Close();
        foreach (var file in Directory.GetFiles(m_folder).Except(files.Keys))
            File.Delete(file);
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(file, bytes);
    }
}
