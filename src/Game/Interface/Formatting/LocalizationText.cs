using CrumbClub.Localisation;

namespace CrumbClub.Game.Interface;

/// <summary>Keeps a label translated when the language changes, until it is to show another text.</summary>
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

    /// <summary>Stops translating the label, so that it can show any text.</summary>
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
