using CrumbClub.Game.Interface;
using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Milk for gems.</summary>
internal sealed class MilkSection : ConversionSection
{
    /// <summary>At a party, limit breaks cost no milk.</summary>
    public override bool IsOpen => !IsAtParty;

    protected override Conversion Conversion => Conversion.Milk;

    protected override void Build()
    {
        AddPacks("currency_LevelCapCurrency", "StoreLimitBreakHeader", width: 194, gap: 11.5f, height: 282, static pack => $"pack_milk_{pack + 1}");
        Kit.CurrencyCounter(Object, 262, 2, 200, 64, CurrencyType.LevelCapCurrency);
    }
}
