namespace CrumbClub.Game.Shell;

public sealed class SheetTests
{
    [Fact]
    public void PricesComeFromASheet()
    {
        var sheet = CSVConverter.GetConvertedCSV("bowl,premium,12.5\n\"hat, \"\"red\"\"\",Soft,many\n,Prestige,3");
        Assert.Equal((4, 4), (sheet.GetLength(0), sheet.GetLength(1)));
        var prices = new CostDatabase();
        prices.ImportData(Enumerable.Range(0, 3).Select(row => ReadPrice(sheet, row)));
        Assert.Equal(
            ["bowl Premium 12.5", "hat, \"red\" Soft 0", " Prestige 3"],
            prices.Definitions.Select(static price => FormattableString.Invariant($"{price.ID} {price.CurrencyType} {price.CurrencyValue}")));
    }

    [Fact]
    public void ARowIsSplitOutsideItsQuotes() =>
        Assert.Equal(["a", "b;c", "", "d"], CSVConverter.RowToStringArray("a;'b;c';;d", ';', '\''));

    [Theory]
    [InlineData("multibuy")]
    [InlineData("19")]
    [InlineData("")]
    public void ANameThatStandsForNothingIsAnError(string name)
    {
        var column = 4;
        Assert.Equal(FeatureID.Multibuy, StringParseUtil.TryGetFeatureIDValue("Multibuy", ref column));
        Assert.Throws<FormatException>(() => StringParseUtil.TryGetFeatureIDValue(name, ref column));
        Assert.Equal(6, column);
    }

    private static CostDefinition ReadPrice(string?[,] sheet, int row)
    {
        var column = 0;
        return new CostDefinition
        {
            ID = StringParseUtil.TryGetStringValue(sheet[column, row]!, ref column),
            CurrencyType = StringParseUtil.TryGetCurrencyTypeValue(sheet[column, row]!, ref column),
            CurrencyValue = StringParseUtil.TryGetDoubleValue(sheet[column, row]!, ref column),
        };
    }
}
