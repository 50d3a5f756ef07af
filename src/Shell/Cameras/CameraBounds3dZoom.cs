/*
 * Turns pinches into a zoom and passes the resulting distance to the `CameraBounds3d` on the same
 * node, which moves the camera at once. Other code can set the zoom as a factor from 0 to 1
 * between the limits, directly or by a tween. During a pinch, a flag on the bounds keeps the
 * player from dragging. Enabling the component attaches the handlers, and disabling it detaches
 * them.
 */
namespace Gorvash.Shell;

/// <summary>Scales the distance of the bounded camera on its node by pinches. A larger zoom shows more.</summary>
sealed class CameraBounds3dZoom : Component
{
    [Inject] readonly Gestures _gestures = null!;

    Gestures? _listenedTo;
    float _originalDistance;

    public float ReducePinchFactor { get; init; } = 7500;

    public float MinimumZoom { get; init; } = .8f;

    public float MaximumZoom { get; init; } = 1.2f;

    public float CurrentZoom { get; private set; } = 1;

    /// <summary>From 0 at the minimum to 1 at the maximum.</summary>
    public float ZoomFactor => CanZoom ? (CurrentZoom - MinimumZoom) / (MaximumZoom - MinimumZoom) : 0;

    bool CanZoom => MaximumZoom != MinimumZoom;

    CameraBounds3d Bounds => field ??= Node.Require<CameraBounds3d>();

    public void EnableZoom()
    {
        if (_listenedTo is not null) return;

        _listenedTo = _gestures;
        _listenedTo.Pinching += OnPinch;
        _listenedTo.PinchedIn += OnPinchIn;
        _listenedTo.PinchedOut += OnPinchOut;
        _listenedTo.PinchEnded += OnPinchEnd;
    }

    public void DisableZoom()
    {
        if (_listenedTo is null) return;

        _listenedTo.Pinching -= OnPinch;
        _listenedTo.PinchedIn -= OnPinchIn;
        _listenedTo.PinchedOut -= OnPinchOut;
        _listenedTo.PinchEnded -= OnPinchEnd;
        _listenedTo = null;
        // The end of a pinch that is still going on would no longer be heard, and its flag would
        // go on blocking drags.
        OnPinchEnd();
    }

    public void ApplyZoom(float factor) => ApplyZoomFactor(float.Lerp(MinimumZoom, MaximumZoom, Math.Clamp(factor, 0, 1)));

    public void ApplyZoomFactor(float zoom)
    {
        CurrentZoom = zoom;
        Bounds.SetNewDistance(_originalDistance * zoom);
    }

    public Tween ApplyZoomTween(float factor, float duration) => Node.Tween(() => ZoomFactor, ApplyZoom, factor, duration);

    /// <summary>
    /// The distance at zoom 1. It is read once, because zooming overwrites `Bounds.Distance`: 24 at
    /// a zoom of .55 becomes 13.2, and the next zoom must not start from that.
    /// </summary>
    protected override void OnCreated() => _originalDistance = Bounds.Distance;

    protected override void OnEnabled() => EnableZoom();

    protected override void OnDisabled() => DisableZoom();

    void OnPinch() => Bounds.IsPinched = CanZoom;

    void OnPinchEnd() => Bounds.IsPinched = false;

    void OnPinchIn(float delta)
    {
        // One notch of the wheel counts as 450 pixels, which is .06 of zoom at the default factor.
        if (CanZoom) ApplyZoomFactor(MathF.Min(CurrentZoom + delta / ReducePinchFactor, MaximumZoom));
    }

    void OnPinchOut(float delta)
    {
        if (CanZoom) ApplyZoomFactor(MathF.Max(CurrentZoom - delta / ReducePinchFactor, MinimumZoom));
    }
}
