using CrumbClub.Engine;
using CrumbClub.Game.Interface;
using CrumbClub.SaveStore;

namespace CrumbClub.Game.Store;

/// <summary>The currency of the shop's packs: one stamp for each day played, ten at most.</summary>
public sealed class PawStamps
{
    public const int Most = 10;

    private const string c_count = "store:coupons";
    private const string c_day = "store:coupons:day";

    private bool m_isNew;

    /// <summary>Raised after every change.</summary>
    public event Action? Changed;

    public static int Count => Math.Clamp(Save.GetInt(c_count), 0, Most);

    public static TimeSpan TimeToNext => ShopClock.UtcNow.Date.AddDays(1) - ShopClock.UtcNow;

    private static KeyValueSave Save => DefaultSave.Instance;

    /// <summary>How many there can be just before a moment, if the player comes every day and spends none.</summary>
    public static int CountBefore(DateTime end)
    {
        // Around midnight, the next day's stamp may already have been given.
        var last = Save.GetDouble(c_day) is var day && ShopClock.HasGiven(day) ? day : ShopClock.Today;
        var days = (UtilTime.ConvertToEpochSeconds(end.AddTicks(-1).Date) - last) / TimeSpan.SecondsPerDay;
        return (int)Math.Min(Most, Count + Math.Max(0, days));
    }

    /// <summary>Gives today's stamp, once. True when there was room for it.</summary>
    public bool Visit()
    {
        var (today, last) = (ShopClock.Today, Save.GetDouble(c_day));
        if (!ShopClock.CanGive(last))
            return false;
        Save.SetDouble(c_day, today);
        // After the device's clock was set back, counting starts again from this day.
        if (today < last || Count >= Most)
            return false;
        m_isNew = true;
        Put(Count + 1);
        return true;
    }

    /// <summary>Whether a stamp was added since the last call.</summary>
    public bool TakeNews()
    {
        var isNew = m_isNew;
        m_isNew = false;
        return isNew;
    }

    /// <summary>Takes so many, or none when there are fewer. The caller saves.</summary>
    public bool Take(int price)
    {
        if (price < 0 || price > Count)
            return false;
        Put(Count - price);
        return true;
    }

    private void Put(int count)
    {
        Save.SetInt(c_count, count);
        Changed.Tell();
    }
}
