using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A stick as the match sees it.</summary>
public interface IStick
{
    /// <summary>No longer than 1, y up.</summary>
    Vector2 Value { get; }

    bool IsPointerDown { get; }

    /// <summary>Whether the last press was cancelled instead of released. False again after the next press.</summary>
    bool IsCalledOff => false;
}

/// <summary>Receives the directions of the sticks, before `InverseControl` is applied.</summary>
interface ILocalInputEventsListener
{
    void OnMotionInputChanged(Vector2 direction);

    void OnUltimateInputChanged(Vector2 direction);
}

/// <summary>The only writer of this client's input to the match.</summary>
sealed class LocalInput(IStick move, IStick? aimSpecial = null) : Component
{
    [Inject] readonly SimulationRunner _runner = null!;

    /// <summary>The aim since the last tick, or null. Keeps a quick click that falls between two ticks from being lost.</summary>
    Vector2? _unpolledAim;

    public bool InverseControl { get; init; }

    public ILocalInputEventsListener? Listener { get; set; }

    /// <summary>The last aim that was not zero, inverted if the control is.</summary>
    public Vector2 LastValidDefinitiveDirection { get; private set; }

    public Input PollInput()
    {
        var sign = InverseControl ? -1 : 1;
        var motion = move.Value;
        var held = aimSpecial is { IsPointerDown: true } ? aimSpecial.Value : _unpolledAim;
        var aim = held ?? aimSpecial?.Value ?? Vector2.Zero;
        _unpolledAim = null;
        if (aim != Vector2.Zero) LastValidDefinitiveDirection = aim * sign;
        Listener?.OnMotionInputChanged(motion);
        Listener?.OnUltimateInputChanged(aim);

        var input = new Input
        {
            MovementDirection = ToNearestStep(motion * sign),
            DefinitiveActionDirection = ToNearestStep(aim * sign),
            DefinitiveActionMagnitude = aim.ToFixed().Magnitude,
            DefinitiveActionButton = held is not null,
        };

        // Sent in every tick until the next press, since the one tick in which the button comes up may reach the others late.
        if (aimSpecial is { IsCalledOff: true }) input.CallAimOff();
        return input;
    }

    protected override void OnUpdate()
    {
        if (aimSpecial is { IsPointerDown: true }) _unpolledAim = aimSpecial.Value;
        if (aimSpecial is { IsCalledOff: true }) _unpolledAim = null;
    }

    protected override void OnEnabled() => _runner.PollInput = () => PollInput().ToBits();

    protected override void OnDisabled() => _runner.PollInput = null;

    /// <summary>Adds one degree, as `Input` rounds down to steps of two. So it sends the nearest step, and straight down exactly.</summary>
    static FPVector2 ToNearestStep(Vector2 direction) => FPVector2.Rotate(direction.ToFixed(), FP.Deg2Rad);
}
