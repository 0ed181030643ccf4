using System.Runtime.InteropServices;

namespace CrumbClub.Core.Tests;

public sealed class ObfuscatedValueTests
{
    [Theory]
    [InlineData(-1.5)]
    [InlineData(-0.0)]
    [InlineData(double.NaN)]
    [InlineData(double.NegativeInfinity)]
    [InlineData(double.Epsilon)]
    public void AmountsComeBackBitForBit(double amount)
    {
        ObfuscatedDouble held = amount;
        Assert.Equal(BitConverter.DoubleToInt64Bits(amount), BitConverter.DoubleToInt64Bits(held));
        Assert.True(held.Equals(amount));
        Assert.Equal((float)amount, new ObfuscatedFloat((float)amount).TypedValue);
    }

    [Fact]
    public void EveryTypeGivesItsExtremesBackAndStartsAtNothing()
    {
        Assert.Equal(int.MinValue, new ObfuscatedInt(int.MinValue).TypedValue);
        Assert.Equal(long.MinValue, new ObfuscatedLong(long.MinValue).TypedValue);
        Assert.Equal(byte.MaxValue, new ObfuscatedByte(byte.MaxValue).TypedValue);
        Assert.Equal(char.MaxValue, new ObfuscatedChar(char.MaxValue).TypedValue);
        Assert.True(new ObfuscatedBool(true).TypedValue);
        Assert.False(new ObfuscatedBool(false).TypedValue);
        Assert.False(default(ObfuscatedBool).TypedValue);
        Assert.Equal(0.0, default(ObfuscatedDouble).TypedValue);
    }

    [Fact]
    public void ThePlainBitsAreNotInMemoryAndChangeWithEachAssignment()
    {
        ObfuscatedDouble first = 1234.5;
        ObfuscatedDouble second = 1234.5;
        var bits = MemoryMarshal.Cast<ObfuscatedDouble, long>(new[] { first, second });

        Assert.DoesNotContain(BitConverter.DoubleToInt64Bits(1234.5), bits.ToArray());
        Assert.NotEqual(bits[0], bits[2]);
    }
}
