using System.Collections;

namespace CrumbClub.Services;

/// <summary>Keeps nothing anywhere.</summary>
public sealed class EmptyCloudSavePlatform : ACloudSavePlatform
{
    public override void Initialise()
    {
    }

    public override IEnumerator Load()
    {
        yield break;
    }

    public override void SaveCurrent()
    {
    }
}
