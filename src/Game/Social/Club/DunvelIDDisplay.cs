using System.Globalization;
using CrumbClub.Engine;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Social;

/// <summary>Writes the player's number in the club on its label, as soon as it is known.</summary>
public sealed class DunvelIDDisplay : Component
{
    private long m_shown;

    protected override void OnUpdate()
    {
        var id = GameDunvelManager.GetDunvelId();
        if (id == m_shown)
            return;
        m_shown = id;
        Get<GameText>()!.Text = id.ToString(CultureInfo.InvariantCulture);
    }
}
