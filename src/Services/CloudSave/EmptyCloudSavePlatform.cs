using System.Collections;

namespace CrumbClub.Services;

/// <summary>Does nothing: the game runs without cloud saves.</summary>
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
