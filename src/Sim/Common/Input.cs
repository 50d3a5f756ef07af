using System.Runtime.InteropServices;

namespace Gorvash.Sim;

/// <summary>What one player does in one tick: two sticks and a button, 25 bits on the wire.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public record struct Input
{
    /// <summary>The most players that a match can have.</summary>
    public const int MAX_COUNT = 4;
    public const int BitCount = 25;

    const int MaxMagnitude = 10;
    const long RawRadiansPerCode = 2286;
    const long RawDegreesPerRadian = 3754936;
    const long RawFullTurn = 360L << 16;

    public byte EncodedDefinitiveActionDirection;
    public byte EncodedDefinitiveActionMagnitude;
    public byte EncodedMovementDirection;
    public Button DefinitiveActionButton;

    public FPVector2 MovementDirection
    {
        readonly get => DecodeDirection(EncodedMovementDirection);
        set => EncodedMovementDirection = EncodeDirection(value);
    }

    public FPVector2 DefinitiveActionDirection
    {
        readonly get => DecodeDirection(EncodedDefinitiveActionDirection);
        set => EncodedDefinitiveActionDirection = EncodeDirection(value);
    }

    /// <summary>Strength of the aim, from 0 to 10.</summary>
    public FP DefinitiveActionMagnitude
    {
        readonly get => DecodeMagnitude(EncodedDefinitiveActionMagnitude);
        set => EncodedDefinitiveActionMagnitude = EncodeMagnitude(value);
    }

    /// <summary>
    /// Whether the player has cancelled aiming, so that releasing the button doesn't fire.
    /// It is encoded as full strength without a direction, which no stick can produce.
    /// </summary>
    public readonly bool IsAimCalledOff => EncodedDefinitiveActionDirection == 0 && EncodedDefinitiveActionMagnitude == byte.MaxValue;

    public void CallAimOff() => (EncodedDefinitiveActionDirection, EncodedDefinitiveActionMagnitude) = (0, byte.MaxValue);

    public readonly bool IsDown(InputButtons button) => button == InputButtons.DefinitiveActionButton && DefinitiveActionButton.IsDown;

    public readonly bool WasPressed(InputButtons button) =>
        button == InputButtons.DefinitiveActionButton && DefinitiveActionButton.WasPressed;

    /// <summary>Returns 0 for no direction, or 1 to 180: counter-clockwise from up, in steps of two degrees. Drops the length.</summary>
    public static byte EncodeDirection(FPVector2 direction)
    {
        if (direction == default) return 0;

        var degrees = ((direction.Heading.Raw * RawDegreesPerRadian >> 16) + RawFullTurn) % RawFullTurn;
        return (byte)(1 + FP.FromRaw(degrees / 2).AsInt);
    }

    public static FPVector2 DecodeDirection(byte code) =>
        code == 0 ? default : FPVector2.FromHeading(FP.FromRaw((code - 1) * RawRadiansPerCode));

    public static byte EncodeMagnitude(FP magnitude) => (byte)(FPMath.Clamp01(magnitude / MaxMagnitude) * byte.MaxValue).AsInt;

    public static FP DecodeMagnitude(byte code) => (FP)code / byte.MaxValue * MaxMagnitude;

    /// <summary>Packs the input for sending, with the first field in the lowest bits.</summary>
    public readonly uint ToBits() => (uint)(EncodedDefinitiveActionDirection
        | EncodedDefinitiveActionMagnitude << 8
        | EncodedMovementDirection << 16
        | (DefinitiveActionButton.IsDown ? 1 : 0) << 24);

    public static Input FromBits(uint bits) => new()
    {
        EncodedDefinitiveActionDirection = (byte)bits,
        EncodedDefinitiveActionMagnitude = (byte)(bits >> 8),
        EncodedMovementDirection = (byte)(bits >> 16),
        DefinitiveActionButton = (bits >> 24 & 1) != 0,
    };

    public override readonly int GetHashCode() => DefinitiveActionButton.GetHashCode() * 29791
        + EncodedDefinitiveActionDirection * 961 + EncodedDefinitiveActionMagnitude * 31 + EncodedMovementDirection + 405425719;
}

/// <summary>The buttons of a player's input.</summary>
[Flags]
public enum InputButtons
{
    DefinitiveActionButton = 1,
}

public static class InputButtonsExtensions
{
    public static bool IsFlagSet(this InputButtons value, InputButtons flag) => (value & flag) == flag;

    public static InputButtons SetFlag(this InputButtons value, InputButtons flag) => value | flag;

    public static InputButtons ClearFlag(this InputButtons value, InputButtons flag) => value & ~flag;
}

/// <summary>A button that stores the ticks of its last press and release, to tell a new press from a button that is held.</summary>
[FrameData(17)]
public partial record struct Button
{
    int _releasedAt;
    int _pressedAt;
    int _currentTick;

    public readonly bool IsDown => _pressedAt > _releasedAt;
    public readonly bool WasPressed => IsDown && _pressedAt == _currentTick;
    public readonly bool WasReleased => _releasedAt > _pressedAt && _releasedAt == _currentTick;

    /// <summary>Creates a button without a history, as it is sampled and sent: only down or up.</summary>
    public static implicit operator Button(bool isDown) => new() { _pressedAt = isDown ? 1 : 0 };

    /// <summary>Records whether the button is down in this tick. Ticks start at 1; 0 means no press or release yet.</summary>
    public void Update(int tick, bool isDown)
    {
        _currentTick = tick;
        if (isDown == IsDown) return;

        if (isDown) _pressedAt = tick;
        else _releasedAt = tick;
    }
}
