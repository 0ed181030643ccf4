using CrumbClub.Engine;
using CrumbClub.Game.Clicker;
using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Progression;

/// <summary>Shows beside the table what a gift still does, and for how long.</summary>
public sealed class GameplayGiftBuffCalloutUI : Component
{
    private BuffHandler? m_buffHandler;

    public BuffCalloutUI Callout { get; private set; } = null!;

    public static void Create(SceneObject canvas)
    {
        const float Size = 100;
        var holder = Kit.Area(canvas, 994 - Size / 2, 728 - Size / 2, Size, Size, "GiftPower");
        holder.SetActive(false);
        var disc = Kit.Piece(holder, 0, 0, Size, Size, "pill_white").Object;
        disc.SetActive(false);
        var callout = disc.Add<BuffCalloutUI>();
        callout.Icon = Kit.Icon(disc, Size / 2, Size / 2, 78, "buff_idle_output");
        callout.TimerText = Kit.Pill(disc, Size / 2, Size - 2, 116, look: "pill_hot");
        holder.Add<GameplayGiftBuffCalloutUI>().Callout = callout;
        holder.SetActive(true);
    }

    protected override void OnEnable()
    {
        Callout.Object.SetActive(false);
        var gifts = App.DefinitionManager.GetGameplayGiftDatabase().Definitions;
        m_buffHandler = new BuffHandler();
        m_buffHandler.BuffApplied += Callout.AddBuff;
        m_buffHandler.BuffRemoved += Callout.RemoveBuff;
        m_buffHandler.Initialise(null, gifts.Where(gift => gift.IsBuffGift).Select(gift => gift.RewardID), "CalloutUI");
    }

    protected override void OnDisable()
    {
        m_buffHandler!.BuffApplied -= Callout.AddBuff;
        m_buffHandler.BuffRemoved -= Callout.RemoveBuff;
    }
}
