/*
 * Refuses a DateTime whose Kind is Local or Unspecified: it logs an error and returns false
 * without reaching the base update.
 */
using CrumbClub.Engine;

namespace CrumbClub.SaveStore;

/// <summary>A stored moment, always in UTC.</summary>
public sealed class KVSValueDateTime : AKVSValueType<DateTime>
{
    public override bool Update(DateTime value)
    {
        if (value.Kind == DateTimeKind.Utc)
            return base.Update(value);

        EngineLog.Error("KVS Requires you to use UTC format DateTimes!");
        return false;
    }
}
