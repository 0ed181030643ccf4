/*
 * Pins down how the key is derived from the secret and how a body is signed and checked with it.
 */
using System.Security.Cryptography;
using System.Text;

namespace CrumbClub.Online.Tests;

public sealed class RequestSignatureTests
{
    [Fact]
    public void TheKeyIsTheMixedSecretInDigits()
    {
        byte[] constant = [0x0F, 0xF0];
        // FF xor 0F is F0 and 10 xor F0 is E0. The third byte has no partner in the constant and
        // becomes 00. The key is the text of these digits, not the bytes.
        var key = RequestSignature.DeriveKey([0xFF, 0x10, 0x77], constant);

        Assert.Equal("f0e000", Encoding.ASCII.GetString(key));
        Assert.Equal(
            Convert.ToHexStringLower(HMACSHA1.HashData("f0e000"u8, "{}"u8)), RequestSignature.Sign(key, "{}"u8));
    }

    [Fact]
    public void OnlyTheRightSignaturePasses()
    {
        var key = RequestSignature.DeriveKey("sixteen letters."u8);
        var signature = RequestSignature.Sign(key, "{\"a\":1}"u8);

        Assert.True(RequestSignature.IsSignedBy(key, "{\"a\":1}"u8, signature));
        Assert.False(RequestSignature.IsSignedBy(key, "{\"a\":2}"u8, signature));
        // The signature has 40 digits. One too few, or null, is refused without an exception.
        Assert.False(RequestSignature.IsSignedBy(key, "{\"a\":1}"u8, signature[..39]));
        Assert.False(RequestSignature.IsSignedBy(key, "{\"a\":1}"u8, null));
    }
}
