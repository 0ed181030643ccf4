using CrumbClub.Engine;
using CrumbClub.Game.Events;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>A party's decorations on the shop's wall, while the player is at the party.</summary>
internal sealed class ShopCharms : Component
{
    private readonly List<Image> m_charms = [];

    public static void Create(SceneObject wall)
    {
        var charms = Kit.Fill(wall, "Charms").Add<ShopCharms>();
        foreach (var x in (ReadOnlySpan<float>)[622, 1016])
        {
            var charm = PartyValance.NewCharm(charms.Object, x, 318);
            charm.Object.Add<Sway>().Angle = 4;
            charms.m_charms.Add(charm);
        }
    }

    protected override void OnEnable()
    {
        var theme = ModeManager.Current == ModeType.EventMode
            ? PartyLook.ThemeOf(LimitedTimeEventsManager.Instance?.CurrentEvent?.Definition)
            : null;
        if (theme is not null)
            PartyValance.ShowCharms(theme, m_charms);
        else
            m_charms.ForEach(static charm => charm.Object.SetActive(false));
    }
}
