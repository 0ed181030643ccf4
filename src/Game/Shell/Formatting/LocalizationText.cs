using CrumbClub.Localisation;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Shell;

/// <summary>Keeps a label in the player's language.</summary>
public sealed class LocalizationText : LocaliseTextBase
{
    private GameText? m_text;

    /// <summary>The text shown from the start.</summary>
    public string LocalizationID { get; set; } = "";

    /// <summary>The label; the one on the same object unless set.</summary>
    public GameText? RichText
    {
        get => m_text == null ? m_text = Get<GameText>() : m_text;
        set => m_text = value;
    }

    /// <summary>An empty text leaves the label as it is.</summary>
    protected override string Value
    {
        set
        {
            if (value.Length > 0 && RichText is { } label)
                label.Text = value;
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
