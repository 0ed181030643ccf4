/*
 * Lays out a mission's row and keeps references to the parts that the other half of the class
 * changes. Create makes the row while it is inactive, has Build fill it, and then activates it.
 * Parts that exclude each other, such as the two bar fillings or the reward panel and the button,
 * lie in the same place, and UpdateDynamicUI switches between them.
 */
using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.UiToolkit;

namespace CrumbClub.Game.Events;

// Builds a row of the list of missions.
public sealed partial class MissionUI
{
    public const float Width = 1016;
    public const float Height = 160;

    private const float c_iconSize = 98;

    private static readonly Colour s_portrait = Colour.FromRgb(0xFFE3EA);

    private Image m_backingImage = null!;
    private Image m_backingEdge = null!;
    private Image m_icon = null!;
    private GameText m_descriptionText = null!;
    private GameText m_progressionText = null!;
    private GameText m_rewardText = null!;
    private CanvasGroup m_progress = null!;
    private ImageSlicedFilled m_barImage = null!;
    private ImageSlicedFilled m_barCompleted = null!;
    private SceneObject m_rewardTextBacking = null!;
    private SceneObject m_claimedBacking = null!;

    public static MissionUI Create(SceneObject parent)
    {
        var root = Kit.Area(parent, 0, 0, Width, Height, "Mission");
        // Keeps OnEnable from running until Build has made RewardButton, which it subscribes to.
        root.SetActive(false);
        var row = root.Add<MissionUI>();
        row.Build(root);
        root.SetActive(true);
        return row;
    }

    private void Build(SceneObject root)
    {
        m_backingEdge = Kit.Piece(root, 0, 0, Width, Height, "portrait_back");
        // Is 7 lower than the edge behind it, which therefore shows as a strip at the bottom.
        m_backingImage = Kit.Piece(root, 0, 0, Width, Height - 7, "portrait_back");

        var progress = Kit.Fill(root, "Progress");
        // Fades portrait and bar together once the reward is claimed; the description sits outside
        // and changes colour instead.
        m_progress = progress.Add<CanvasGroup>();
        m_icon = Kit.Icon(Kit.Portrait(progress, 14, 10, 134, s_portrait), 60, 60, c_iconSize, "icon_mission");
        m_barImage = Kit.ProgressBar(progress, 174, 78, 500, 56);
        var track = m_barImage.Object.Parent!;
        // Shares the track with m_barImage and replaces it when the mission is completed.
        m_barCompleted = Kit.Filling(track, 6, "progress_fill_green");
        m_progressionText = Kit.Label(track, 12, 0, 476, 52, TextLook.White(TextLook.Body, KitColours.OnBar));
        m_descriptionText = Kit.Line(root, 174, 54, 508, TextLook.Bold(36));

        var reward = Kit.Piece(root, 716, 20, 280, 112, "portrait_back");
        reward.Colour = KitColours.Cream;
        m_rewardTextBacking = reward.Object;
        m_rewardText = Kit.Label(m_rewardTextBacking, 8, 6, 264, 100, TextLook.Bold(TextLook.Body));
        // Centred on the reward panel: 716 + 280 / 2 = 856 and 20 + 112 / 2 = 76.
        m_claimedBacking = Kit.Icon(root, 856, 76, 96, "icon_check").Object;
        RewardButton = Kit.Button(root, 706, 6, 296, 144, "Claim", ButtonState.CTA);
        // Gives the part of the ID that rows share; Initialize writes the full one, with the
        // mission's type.
        Kit.Teach(RewardButton, c_lesson);
        Kit.Badges(RewardButton).ShowNotificationType(UINotificationType.Exlamation, ignoreFeatureLock: true);
    }
}
