/*
 * Checks how stick and button are packed into bytes and bits, and how a slot keeps them from tick
 * to tick. Packing loses some precision, so the tests state how far a decoded value may be off.
 */
namespace Gorvash.Sim.Tests;

public class InputTests
{
    /// <summary>
    /// Code 0 means no direction, and 1 is up. Each further code is a step of 2 degrees, cut down:
    /// (-1, 1) is at 45 degrees, and 45 / 2 = 22 plus 1 gives 23. Length does not matter.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 1, 1)]
    [InlineData(-1, 1, 23)]
    [InlineData(-7, 7, 23)]
    [InlineData(1, 1, 158)]
    public void Directions_are_coded_counter_clockwise_from_up(int x, int y, byte code) =>
        Assert.Equal(code, Input.EncodeDirection(new FPVector2(x, y)));

    [Fact]
    public void A_decoded_direction_is_a_unit_vector_close_to_the_stick()
    {
        Assert.Equal(default, Input.DecodeDirection(0));
        Assert.Equal(new FPVector2(0, 1), Input.DecodeDirection(1));

        for (var degrees = 0; degrees < 360; degrees++)
        {
            var stick = FPVector2.FromHeading(degrees * FP.Deg2Rad);
            var code = Input.EncodeDirection(stick);
            Assert.InRange(code, 1, 180);
            // Cutting down loses almost 2 degrees at worst, about 0.035 on the unit circle, which
            // is just inside 0.04.
            Assert.True(FPVector2.Distance(stick, Input.DecodeDirection(code)) < FP.Ratio(4, 100), $"{degrees} degrees");
        }
    }

    /// <summary>
    /// The range 0 to 10 is spread over 0 to 255, so 5 becomes 127.5 and is cut to 127. Only the
    /// ends come back exactly: 655360 is 10 in raw form.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(5, 127, 326390)]
    [InlineData(7, 178, 457460)]
    [InlineData(10, 255, 655360)]
    [InlineData(400, 255, 655360)]
    public void Magnitudes_are_clamped_into_one_byte(int magnitude, byte code, long rawDecoded)
    {
        Assert.Equal(code, Input.EncodeMagnitude(magnitude));
        Assert.Equal(rawDecoded, Input.DecodeMagnitude(code).Raw);
    }

    [Fact]
    public void The_button_is_the_last_of_twenty_five_bits()
    {
        var input = new Input
        {
            EncodedDefinitiveActionDirection = 0x11, EncodedDefinitiveActionMagnitude = 0x22, EncodedMovementDirection = 0x33,
            DefinitiveActionButton = true,
        };

        // From the lowest byte up: action direction 0x11, action magnitude 0x22, movement
        // direction 0x33, and then the button as bit 24.
        Assert.Equal(0x1332211u, input.ToBits());
        Assert.Equal(input, Input.FromBits(input.ToBits()));
    }

    [Fact]
    public void A_slot_tells_press_and_release_from_holding()
    {
        using var match = new TestMatch(new PresenceSystem());
        bool[] held = [true, true, false, false, true];

        // Select is lazy, so the ticks run only when ToList goes through the sequence. Going
        // through it twice would play them again.
        var seen = held.Select(down =>
        {
            match.SetInput(1, new Input { DefinitiveActionButton = down });
            match.Tick();
            var button = match.Frame.GetPlayerInput(1).DefinitiveActionButton;
            return (button.IsDown, button.WasPressed, button.WasReleased);
        });

        Assert.Equal([(true, true, false), (true, false, false), (false, false, true), (false, false, false), (true, true, false)],
            seen.ToList());
        Assert.False(match.Frame.GetPlayerInput(0).DefinitiveActionButton.WasReleased);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(4)]
    public void There_are_four_slots_however_few_play(int outside)
    {
        // The player count does not limit the slots: slot 3 can be read and is empty, while
        // writing to -1 or 4 throws.
        using var match = new TestMatch(new PresenceSystem()) { PlayerCount = 2 };

        Assert.Equal(default, match.Frame.GetPlayerInput(3));
        Assert.Throws<ArgumentOutOfRangeException>("player", () => match.Frame.SetPlayerInput(outside, default));
    }
}
