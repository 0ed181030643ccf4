namespace CrumbClub.Game.Store;

/// <summary>Coins for gems.</summary>
internal sealed class CoinSection : ConversionSection
{
    /// <summary>A party has coins of its own.</summary>
    public override bool IsOpen => !IsAtParty;

    protected override Conversion Conversion => Conversion.Coins;

    protected override void Build() =>
        AddPacks("currency_Soft", "StoreConversionHeader", width: 194, gap: 11.5f, height: 282, static pack => $"pack_coins_{pack + 1}");
}
