using System.Collections;
using CrumbClub.SaveStore;

namespace CrumbClub.Services;

/// <summary>Uses a local file in place of the cloud, to try out the conflict dialog.</summary>
public sealed class DebugCloudSavePlatform : ACloudSavePlatform
{
    private string m_savePath = "";

    public override void Initialise()
    {
        m_savePath = Path.Combine(SaveFolder.Path, "cloudsave.data");
        CloudSaveLog.Log("Debug cloud path: {0}", m_savePath);
    }

    public override void SaveCurrent()
    {
        var data = Factory.GetCurrentProfileData();
        var profile = new CloudProfile(data, Factory.CreateIdentifierFromGame(), isLocal: true);
        CloudSaveLog.Log("Writing to debug cloud path: {0} - Data length: {1}", m_savePath, data.Length);
        File.WriteAllBytes(m_savePath, profile.CreateSaveBlob());
    }

    public override IEnumerator Load()
    {
        if (File.Exists(m_savePath))
            yield return ResolveServerData(new CloudProfile(File.ReadAllBytes(m_savePath), isLocal: false));
    }
}
