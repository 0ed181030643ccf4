using CrumbClub.Engine;
using CrumbClub.Game.Shell;
using CrumbClub.Online;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Social;

/// <summary>Gifts to friends, of which there are a few new ones each day, and gifts from them.</summary>
public sealed class SocialGiftManager(SocialManager friends)
{
    public const int GiftsADay = 3;

    private const string c_sentDay = "social:sent day";

    private readonly SavedIds m_sentToday = new("social:sent");
    private readonly LetterBook m_received = new("social:gifts");
    private readonly HashSet<long> m_onTheirWay = [];

    private static SocialData Data => ProfileManager.Instance!.PlayerProfile.SocialData;

    private static Wallet Wallet => ProfileManager.Instance!.Wallet;

    private static SocialGiftDatabase Database => App.DefinitionManager.GetSocialGiftDatabase();

    /// <summary>Gifts that wait to be opened.</summary>
    public int Waiting => Data.SocialGiftRewardIds.Count;

    public int Left => (int)Wallet.GetCurrency(CurrencyType.SocialGift).Value - m_onTheirWay.Count;

    /// <summary>Whether this friend got today's gift, or is about to.</summary>
    public bool IsSentTo(long friend) => m_onTheirWay.Contains(friend)
        || (DefaultSave.Instance.GetLong(c_sentDay) == ClubClock.Now / ClubClock.Day && m_sentToday.Has(friend));

    /// <summary>Whether there is a gift that this friend can get now.</summary>
    public bool CanSendTo(long friend) => Left > 0 && Post.IsOpen && !SavedClubs.IsElsewhere(friend) && !IsSentTo(friend);

    /// <summary>Sends one of the gifts, and tells why if the club doesn't take it. Pressed twice, it goes once.</summary>
    public async Task<Error> Send(long friend, string location)
    {
        if (SavedClubs.IsElsewhere(friend))
            return Error.MessagingRecipientNotExist;
        if (!CanSendTo(friend))
            return Error.ServiceUnavailable;
        m_onTheirWay.Add(friend);
        var refusal = await Post.Send(friend, "gift", ("reward", Draw().ID));
        m_onTheirWay.Remove(friend);
        // Finds out whether the club can still be reached.
        if (refusal != Error.None)
            InboxManager.Instance?.RefreshSoon();
        if (refusal != Error.None)
            return refusal;
        // Another save may have been loaded meanwhile.
        if (!friends.IsActiveAndEnabled)
            return Error.ServiceUnavailable;
        var today = ClubClock.Now / ClubClock.Day;
        if (DefaultSave.Instance.GetLong(c_sentDay) != today)
            m_sentToday.Clear();
        DefaultSave.Instance.SetLong(c_sentDay, today);
        m_sentToday.Add(friend);
        Wallet.SpendCurrency(CurrencyType.SocialGift, 1, "social_gift", save: true, updateUI: true, trackSpend: true);
        App.GameEventManager.GiftSent(friend, location);
        return Error.None;
    }

    /// <summary>Keeps a gift until it is opened. One a day counts from each friend: a second one was sent by mistake.</summary>
    public void Receive(long friend, Message letter)
    {
        var gift = $"{SavedClubs.NameOf(friend)}:{letter.StartingTime / ClubClock.Day}";
        if (Database.GetDefinitionByID(letter.Text("reward")) is not { } definition || m_received.Has(gift))
            return;
        m_received.Add(gift, letter.ExpiryTime);
        Data.SocialGiftRewardIds.Add(definition.RewardID);
    }

    /// <summary>Opens the gift that has waited longest.</summary>
    public RewardDefinition? Open()
    {
        if (Waiting == 0)
            return null;
        var reward = App.DefinitionManager.GetRewardByID(Data.SocialGiftRewardIds[0]);
        ProfileManager.Instance!.Change(() =>
        {
            Data.SocialGiftRewardIds.RemoveAt(0);
            Presents.Take(reward);
        });
        return reward;
    }

    /// <summary>Brings the gifts of a new day.</summary>
    internal void Refill()
    {
        if (!ClubClock.IsReliable || App.GameStateManager.IsLoading
            || ClubClock.Now / ClubClock.Day == Data.LastSocialGiftTime / ClubClock.Day)
            return;
        var isNewDay = ClubClock.Now > Data.LastSocialGiftTime;
        Data.LastSocialGiftTime = ClubClock.Now;
        m_received.ForgetExpired(ClubClock.Now);
        if (isNewDay && Wallet.GetCurrency(CurrencyType.SocialGift).Value < GiftsADay)
            Wallet.SetCurrency(CurrencyType.SocialGift, GiftsADay, save: false, updateUI: true);
        ProfileManager.SaveProfile(instant: false);
    }

    private static SocialGiftDefinition Draw()
    {
        var gifts = Database.Definitions;
        var roll = Stage.Current.Random.Next(gifts.Sum(static gift => gift.Weight));
        return gifts.First(gift => (roll -= gift.Weight) < 0);
    }
}
