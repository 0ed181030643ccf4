using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>Blocks a game that is too old for the club, with an alert in the player's language.</summary>
public sealed class GameForceUpgradeHandler : ForceUpgradeHandler
{
    private bool m_wasShown;

    public override string Title => LocalizationUtil.GetLocalization("ForceUpdateHeader");

    public override string Body => LocalizationUtil.GetLocalization("ForceUpdateBody");

    public override string Button => LocalizationUtil.GetLocalization("ForceUpdateButton");

    /// <summary>Where to get the newest version, from the club's settings.</summary>
    public override string URL => RemoteBalancingManager.GetSetting("update_address", "");

    public override Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        Stage.Input.IsOn = false;
        m_wasShown = true;
        return base.ConsumeAsync(errorCode);
    }

    protected override void OnEnable() => Stage.Notices.Focused += OnFocused;

    protected override void OnDisable() => Stage.Notices.Focused -= OnFocused;

    protected override void OnButtonPressed(int button)
    {
        if (URL.Length > 0)
            UtilURL.OpenURL(URL);
    }

    private void OnFocused(bool hasFocus)
    {
        if (hasFocus && m_wasShown)
            _ = ConsumeAsync(Error.OldAppVersion);
    }
}
