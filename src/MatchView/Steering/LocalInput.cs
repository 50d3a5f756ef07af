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

    /// <summary>It was put back without having been let go, and has not been taken since.</summary>
    bool IsCalledOff => false;
}

/// <summary>Hears what the sticks show, before any inversion.</summary>
interface ILocalInputEventsListener
{
    void OnMotionInputChanged(Vector2 direction);

    void OnUltimateInputChanged(Vector2 direction);
}

/// <summary>The only writer of this client's input to the match.</summary>
sealed class LocalInput(IStick move, IStick? aimSpecial = null) : Component
{
    [Inject] readonly SimulationRunner _runner = null!;

    /// <summary>Pictures can come faster than ticks, and a quick click must not fall between two of these.</summary>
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

        // Said for as long as it holds, since the one tick in which the button comes up may reach the others late.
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

    /// <summary>The record rounds down to steps of two degrees. One degree more makes that the nearest step, and straight down straight.</summary>
    static FPVector2 ToNearestStep(Vector2 direction) => FPVector2.Rotate(direction.ToFixed(), FP.Deg2Rad);
}
