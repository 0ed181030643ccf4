using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;
using CrumbClub.Online;

namespace CrumbClub.Game.Social;

/// <summary>Blocks a game that is too old for the club, with an alert in the player's language.</summary>
public sealed class GameForceUpgradeHandler : ForceUpgradeHandler
{
    private bool m_isTooOld;
    private bool m_mustTell;

    public override string Title => LocalizationUtil.GetLocalization("ForceUpdateHeader");

    public override string Body => LocalizationUtil.GetLocalization("ForceUpdateBody");

    public override string Button => LocalizationUtil.GetLocalization("ForceUpdateButton");

    /// <summary>Where to get the newest version, from the club's settings.</summary>
    public override string URL => RemoteBalancingManager.GetSetting("update_address", "");

    /// <summary>The alert waits for the game's screens: before, the load screen would hide it.</summary>
    public override async Task<ErrorResponses> ConsumeAsync(Error errorCode)
    {
        m_isTooOld = m_mustTell = true;
        await Task.Yield();
        return ErrorResponses.Fatal;
    }

    protected override void OnEnable() => Stage.Notices.Focused += OnFocused;

    protected override void OnDisable() => Stage.Notices.Focused -= OnFocused;

    protected override void OnUpdate()
    {
        if (!m_mustTell || App.Instance is not { IsBooting: false } || Stage.Notices.IsQuitAsked)
            return;
        m_mustTell = false;
        if (IsShown)
            return;
        // The address may have changed since the start, or be that of another club.
        CoreObjectManager.ServiceManager?.GetService<RemoteConfigService>()?.RequestLatestConfig(forceGetAll: false);
        Stage.Input.IsOn = false;
        _ = base.ConsumeAsync(Error.OldAppVersion);
    }

    /// <summary>The line to the club may not be secret, so nothing is opened that isn't.</summary>
    protected override void OnButtonPressed(int button)
    {
        if (Uri.TryCreate(URL, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps)
            UtilURL.OpenURL(URL);
    }

    private void OnFocused(bool hasFocus) => m_mustTell |= hasFocus && m_isTooOld;
}
