namespace CrumbClub.Game;

/// <summary>No test but pictures for people to look at, taken when the variable PICTURES names a folder.</summary>
internal sealed class PictureFactAttribute : FactAttribute
{
    public PictureFactAttribute()
    {
        if (Environment.GetEnvironmentVariable("PICTURES") is null or "")
            Skip = "Nobody has asked for pictures.";
    }
}
