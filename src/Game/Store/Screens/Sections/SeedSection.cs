using CrumbClub.Game.Shell;

namespace CrumbClub.Game.Store;

/// <summary>Seeds for the garden.</summary>
internal sealed class SeedSection : ConversionSection
{
    public override bool IsOpen => Has(FeatureID.SocialGarden);

    protected override Conversion Conversion => Conversion.Seeds;

    protected override void Build() =>
        AddPacks("currency_SeedType2", "StoreSeedHeader", width: 328, gap: 16, height: 316, static pack => $"currency_SeedType{pack + 1}");
}
