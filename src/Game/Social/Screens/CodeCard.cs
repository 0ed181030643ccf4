using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>A friend code with a button that copies it and says so for a moment.</summary>
internal sealed class CodeCard : Component
{
    private const float c_thanksSeconds = 1;

    private GameText m_text = null!;
    private string m_location = "";
    private float m_secondsOfThanks;

    public UberButton CopyButton { get; set; } = null!;

    public static CodeCard Add(SceneObject parent, float x, float baseline, float width, int size)
    {
        var text = Kit.Line(parent, x, baseline, width, TextLook.Bold(size));
        // The same in all languages, as it has to be typed.
        text.BidiSetting = BidiSetting.LeftToRight;
        var card = text.Object.Add<CodeCard>();
        card.m_text = text;
        return card;
    }

    public void Show(PlayerCode? code, string location)
    {
        m_location = location;
        m_text.Text = code?.ToString() ?? LocalizationUtil.GetLocalization("SocialOffline");
        CopyButton.SetButtonState(code is null ? ButtonState.Disabled : ButtonState.Standard);
    }

    protected override void OnEnable() => CopyButton.OnButtonPressed += Copy;

    protected override void OnDisable()
    {
        CopyButton.OnButtonPressed -= Copy;
        Thank(0);
    }

    protected override void OnUpdate()
    {
        if (m_secondsOfThanks > 0 && (m_secondsOfThanks -= Stage.Time.Delta) <= 0)
            Thank(0);
    }

    private void Copy()
    {
        if (Stage.Window is { } window)
            window.Clipboard = m_text.Text;
        App.GameEventManager.ShareCodeCopied(m_location);
        if (CopyButton.PrimaryText == null)
            Toasts.Show(LocalizationUtil.GetLocalization("Copied"), "icon_copy");
        Thank(c_thanksSeconds);
    }

    private void Thank(float seconds)
    {
        m_secondsOfThanks = seconds;
        if (CopyButton.PrimaryText != null)
            CopyButton.SetText(seconds > 0 ? "Copied" : "Copy");
    }
}
