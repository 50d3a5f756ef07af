using CsCheck;

namespace Gorvash.Lockstep.Tests;

public class BitStreamTests
{
    [Theory]
    [InlineData(null, 1, 1)]
    [InlineData("", 17, 0)]
    [InlineData("é", 33, 0)]
    public void A_text_marks_absence_and_an_array_presence(string? text, int bits, int textsFirstBit)
    {
        byte[]? bytes = text == null ? null : System.Text.Encoding.UTF8.GetBytes(text);
        BitStream asText = BitStream.Writer(), asArray = BitStream.Writer();
        asText.Serialize(ref text);
        asArray.Serialize(ref bytes);

        Assert.Equal((bits, bits), (asText.BitPosition, asArray.BitPosition));
        Assert.Equal((textsFirstBit, 1 - textsFirstBit), (asText.ToArray()[0] & 1, asArray.ToArray()[0] & 1));
    }

    [Fact]
    public void Values_come_back_from_any_bit_position() =>
        Gen.Select(Gen.Bool, Gen.Int, Gen.Long, Gen.Byte).Sample((flag, small, large, tiny) =>
        {
            var written = (flag, small, large, tiny, new FPVector2(FP.FromRaw(large), small), new EntityRef(small, -small));
            var writer = BitStream.Writer();
            Pass(writer, written);

            Assert.Equal(1 + 32 + 64 + 8 + 128 + 64, writer.BitPosition);
            Assert.Equal(written, Pass(BitStream.Reader(writer.ToArray()), default));
        });

    static (bool, int, long, byte, FPVector2, EntityRef) Pass(BitStream stream, (bool, int, long, byte, FPVector2, EntityRef) values)
    {
        stream.Serialize(ref values.Item1);
        stream.Serialize(ref values.Item2);
        stream.Serialize(ref values.Item3);
        stream.Serialize(ref values.Item4);
        stream.Serialize(ref values.Item5);
        stream.Serialize(ref values.Item6);
        return values;
    }
}
