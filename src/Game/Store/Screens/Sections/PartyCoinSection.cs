namespace CrumbClub.Game.Store;

/// <summary>The coins of a party for gems.</summary>
internal sealed class PartyCoinSection : ConversionSection
{
    public override bool IsOpen => IsAtParty;

    protected override Conversion Conversion => Conversion.Coins;

    protected override void Build() =>
        AddPacks("currency_EventSoft", "EventSoft", width: 194, gap: 11.5f, height: 282, static pack => $"pack_party_coins_{pack + 1}");
}
