using CrumbClub.SaveStore;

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

    /// <summary>Tells the open game where its club is from the next start on; nowhere for somebody who plays alone.</summary>
    public void Move(string address, string secretFile = "")
    {
        PlayerPreferences.SetString(ClubDoor.PREFERENCE, address);
        PlayerPreferences.Save();
        if (secretFile.Length > 0)
            File.Copy(secretFile, Path.Combine(m_folder, ClubDoor.SECRET_FILE), overwrite: true);
    }

    /// <summary>Ends the game as a power cut does: what wasn't saved by now is lost.</summary>
    public void Kill() => Kill(new SavedFiles(m_folder, withCopies: true));

    /// <summary>The same at an earlier moment, before any copy was made in the cloud folder.</summary>
    public void KillAt(SavedFiles disk)
    {
        Kill(disk);
        DeleteCopies();
    }

    private void Kill(SavedFiles disk)
    {
        Close();
        disk.PutBack();
    }
}
