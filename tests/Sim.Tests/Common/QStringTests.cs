using System.Runtime.InteropServices;
using Newtonsoft.Json;

namespace Gorvash.Sim.Tests;

public class QStringTests
{
    [Theory]
    [InlineData("a", 25, 25)]
    [InlineData("a", 26, 25)]
    [InlineData("é", 12, 12)]
    [InlineData("é", 13, 12)]
    [InlineData("😀", 7, 6)]
    public void The_limit_is_in_bytes_and_a_cut_keeps_whole_characters(string character, int count, int fitting)
    {
        string Repeated(int times) => string.Concat(Enumerable.Repeat(character, times));

        Assert.Equal(count == fitting, QStringUtf8_27.TryCreate(Repeated(count), out _));
        Assert.Equal(Repeated(fitting), QStringUtf8_27.Truncate(Repeated(count)).ToString());
        Assert.Equal(Repeated(fitting).Length, QStringUtf8_27.Truncate(Repeated(count)).Length);
        if (count > fitting) Assert.Throws<ArgumentException>("str", () => new QStringUtf8_27(Repeated(count)));
    }

    [Fact]
    public void Unused_bytes_are_zero()
    {
        QStringUtf8_27[] texts = [QStringUtf8_27.Truncate(new string('é', 13)), (string?)null];
        var bytes = MemoryMarshal.AsBytes(texts.AsSpan());

        Assert.Equal(2 * 27, bytes.Length);
        Assert.False(bytes[26..].ContainsAnyExcept((byte)0));
    }

    [Theory]
    [InlineData("ab", "abc", -1)]
    [InlineData("ab", "aa", 1)]
    [InlineData("ab", "ab", 0)]
    [InlineData("B", "a", -1)]
    [InlineData("ab", "abcdefghijklmnopqrstuvwxyz", -1)]
    public void Texts_compare_by_their_bytes(string left, string right, int sign) =>
        Assert.Equal(sign, Math.Sign(new QStringUtf8_27(left).CompareOrdinal(right)));

    [Fact]
    public void An_authored_text_that_is_too_long_is_cut_and_reported()
    {
        using var match = new TestMatch();

        Assert.Equal(new string('x', 25), JsonConvert.DeserializeObject<QStringUtf8_27>($"'{new string('x', 30)}'").ToString());
        Assert.Contains("25 bytes", Assert.Single(match.Logs));
    }
}
