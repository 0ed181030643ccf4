namespace CrumbClub.Game.Social;

/// <summary>The boost that friends bring. Nobody has friends yet, so there is none.</summary>
public sealed class SocialBuffManager
{
    public void Init()
    {
    }

    public void DeInit()
    {
    }
}
