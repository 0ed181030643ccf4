using CrumbClub.Localisation;

namespace CrumbClub.Game.Interface;

/// <summary>Keeps a label of the game in the player's language, and can let go of it.</summary>
public sealed class LocalizationText : LocaliseSmartText
{
    /// <summary>The text shown from the start.</summary>
    public string LocalizationID { get; set; } = "";

    /// <summary>An empty text leaves the label as it is.</summary>
    protected override string Value
    {
        set
        {
            if (value.Length > 0)
                base.Value = value;
        }
    }

    public override void SetDefaultKey() => Key = LocalizationID;

    /// <summary>Lets go of the label, so that it can show a text that is no translation.</summary>
    public void RestLocalization()
    {
        LocalizationID = "";
        Key = "";
    }

    protected override void OnWake()
    {
        if (LocalizationID.Length > 0)
            SetDefaultKey();
    }
}
