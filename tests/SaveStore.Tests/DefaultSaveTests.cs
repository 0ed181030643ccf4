namespace CrumbClub.SaveStore.Tests;

public sealed class DefaultSaveTests : IDisposable
{
    private readonly string m_folder = Directory.CreateTempSubdirectory("save").FullName;

    public void Dispose()
    {
        DefaultSave.Restart(Path.GetTempPath());
        Directory.Delete(m_folder, recursive: true);
    }

    [Fact]
    public void The_store_survives_a_restart_and_refuses_a_second_running_copy()
    {
        DefaultSave.Restart(m_folder);
        DefaultSave.Instance.SetInt("a", 5);
        DefaultSave.Instance.Save();
        var claimed = Path.Combine(m_folder, "running.lock");
        Assert.Throws<IOException>(() => File.OpenWrite(claimed).Dispose());

        DefaultSave.Restart(m_folder);
        using (new FileStream(claimed, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.False(SaveFolder.TryClaim());
            Assert.Throws<InvalidOperationException>(() => DefaultSave.Instance);
        }

        Assert.Equal(5, DefaultSave.Instance.GetInt("a"));
    }
}
