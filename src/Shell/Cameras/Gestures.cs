using System.Numerics;

namespace Gorvash.Shell;

/// <summary>In pixels from the lower left corner.</summary>
readonly record struct Swipe(Vector2 Start, Vector2 Position);

/// <summary>Turns mouse input into touch gestures: a drag is a swipe, and the wheel is a pinch that ends when the wheel rests.</summary>
sealed class Gestures : TreeService
{
    const float SwipeSlack = 6, PinchPerNotch = 450, PinchRest = .15f;

    Vector2? _pressedAt;
    Vector2 _last;
    bool _isSwiping;
    double? _pinchEnds;

    public event Action<Swipe>? SwipeStarted, Swiped, SwipeEnded;

    /// <summary>Raised with the distance that the fingers have moved. Pinching in shows more of the world.</summary>
    public event Action<float>? PinchedIn, PinchedOut;

    public event Action? Pinching, PinchEnded;

    public int Fingers =>
        _pinchEnds is not null ? 2
        : _pressedAt is null ? 0
        : 1;

    public override void BeforeUpdate()
    {
        FollowWheel(Tree.Input.Wheel);
        FollowPointer(Tree.Input.Pointer with { Y = Tree.ScreenSize.Y - Tree.Input.Pointer.Y });
    }

    void FollowWheel(float notches)
    {
        if (notches != 0)
        {
            _pinchEnds = Tree.Clock.RealTime + PinchRest;
            Pinching?.Invoke();
            (notches < 0 ? PinchedIn : PinchedOut)?.Invoke(MathF.Abs(notches) * PinchPerNotch);
        }
        else if (Tree.Clock.RealTime >= _pinchEnds)
        {
            _pinchEnds = null;
            PinchEnded?.Invoke();
        }
    }

    void FollowPointer(Vector2 pixel)
    {
        if (Tree.Input.WasPressed(Key.MouseLeft)) _pressedAt = pixel;
        if (_pressedAt is not { } start) return;

        var swipe = new Swipe(start, pixel);
        if (_isSwiping && pixel != _last) Swiped?.Invoke(swipe);
        _last = pixel;
        if (!_isSwiping && Vector2.Distance(start, pixel) > SwipeSlack)
        {
            _isSwiping = true;
            SwipeStarted?.Invoke(swipe);
        }
        if (Tree.Input.IsDown(Key.MouseLeft)) return;

        if (_isSwiping) SwipeEnded?.Invoke(swipe);
        _pressedAt = null;
        _isSwiping = false;
    }
}
