using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Shell;

/// <summary>
/// Lets the player drag the ground under the camera on this node. The camera glides on afterwards.
/// The owner initialises and ticks this component.
/// </summary>
partial class CameraBounds3d : Component, IDisposable
{
    public enum enumStatus { NONE, SWIPE, INTERTIA, AUTOMOVE }

    public enum enumAxis { BOTH, HORIZONTAL, VERTICAL }

    const float FollowSpeed = 15, Arrived = .1f, AtRest = .001f;

    static readonly Vector2 Middle = new(.5f);

    [Inject] readonly Gestures _gestures = null!;
    [Inject] readonly UIStage _stage = null!;

    Vector3 _horizontalAxis = Vector3.UnitX, _verticalAxis = Vector3.UnitZ, _lastMove;
    Vector2 _lastTouch;
    bool _lastSwipeStartOk, _isPanningAllowed, _isMoving;
    Tween? _move;

    public enumAxis Axis { get; set; }

    /// <summary>Whether swipes that start on a menu are ignored.</summary>
    public bool CheckEngineUIItself { get; set; }

    /// <summary>Kept on the ground in the middle of the picture.</summary>
    public Node? RemoteAudioListener { get; set; }

    public float InertiaReductionForce { get; set; } = 2.5f;

    public Plane Plane { get; set; } = new(Vector3.UnitY, 0);

    /// <summary>From the camera to the ground in the middle of the picture.</summary>
    public float Distance { get; set; } = 7;

    public Camera CurrentCamera => field ??= Node.Require<Camera>();

    public enumStatus Status { get; private set; }

    public Vector3 TargetPosition { get; private set; }

    /// <summary>Set by the zoom while the player pinches.</summary>
    public bool IsPinched { get; set; }

    /// <summary>
    /// Whether the player can drag the camera now. A lock, a move and a pinch each prevent that.
    /// They can overlap, so each has its own flag.
    /// </summary>
    public bool ListeningEvents => IsInitialized && _isPanningAllowed && !_isMoving && !IsPinched;

    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        if (IsInitialized) return;

        IsInitialized = true;
        _gestures.SwipeStarted += OnSwipeStart;
        _gestures.Swiped += OnSwipe;
        _gestures.SwipeEnded += OnSwipeEnd;
        TargetPosition = Node.Position;
        RefreshCameraAxis();
        SubscribeToEvents();
        InitializeInternal();
    }

    public void Dispose()
    {
        if (!IsInitialized) return;

        IsInitialized = false;
        _gestures.SwipeStarted -= OnSwipeStart;
        _gestures.Swiped -= OnSwipe;
        _gestures.SwipeEnded -= OnSwipeEnd;
    }

    public void SubscribeToEvents() => _isPanningAllowed = true;

    public void UnsubscribeToEvents() => _isPanningAllowed = false;

    public void Tick(float deltaTime)
    {
        if (Status is enumStatus.SWIPE or enumStatus.AUTOMOVE) Follow(deltaTime);
        else if (Status == enumStatus.INTERTIA) Glide(deltaTime);
        RemoteAudioListener?.Position = GetProjectedViewportPoint(Middle);
    }

    /// <summary>Brings a point to the middle, as far as the axis allows. A move that it interrupts counts as finished.</summary>
    public void MoveCamera(Vector3 target, float duration, Action? onFinish = null)
    {
        _move?.Kill();
        Status = enumStatus.NONE;
        _isMoving = true;
        _lastSwipeStartOk = false;

        var start = Node.Position;
        var goal = TargetPosition = GetCameraTargetPosition(AlongAxis(target));
        if (duration > 0)
        {
            _move = Node.Tween(duration, share => Place(Vector3.Lerp(start, goal, Ease.OutQuad.At(share))))
                .Eased(Ease.Linear).OnKill(Finish);
            return;
        }

        Place(goal);
        Finish();

        void Finish()
        {
            _isMoving = false;
            (var callback, onFinish) = (onFinish, null);
            callback?.Invoke();
        }
    }

    public void ApplyMovement(Vector2 delta)
    {
        TargetPosition = GetCorrectedCameraPosition(Node.Position - _horizontalAxis * delta.X - _verticalAxis * delta.Y);
        Status = enumStatus.AUTOMOVE;
    }

    public void StopInertia() => Status = enumStatus.NONE;

    public void SetNewDistance(float distance)
    {
        Distance = distance;
        Place(Node.Position);
    }

    /// <summary>Moves the camera to a position, corrected to `Distance` from the ground. Returns the corrected position.</summary>
    public Vector3 SetCameraPosition(Vector3 position) => Node.Position = GetCorrectedCameraPosition(position);

    public Vector3 GetCorrectedCameraPosition(Vector3 position)
    {
        var centre = MathExtra.GetPointInPlane(position, Node.Forward, Plane);
        return centre + Direction(position - centre) * Distance;
    }

    /// <summary>Returns the position from which the camera has a point in the middle.</summary>
    public Vector3 GetCameraTargetPosition(Vector3 target) =>
        GetCorrectedCameraPosition(Node.Position + target - GetProjectedViewportPoint(Middle));

    public Vector3 GetProjectedViewportPoint(Vector2 point) =>
        MathExtra.GetPointInPlane(Node.Position, CurrentCamera.ViewportToDirection(point), Plane);

    public void RefreshCameraAxis()
    {
        _horizontalAxis = Direction(Vector3.Transform(Vector3.UnitX, Node.Rotation) with { Y = 0 });
        _verticalAxis = Direction(Node.Forward with { Y = 0 });
    }

    internal static Vector3 Direction(Vector3 way) => way.Length() > .00001f ? Vector3.Normalize(way) : Vector3.Zero;

    protected virtual void InitializeInternal() { }

    protected override void OnDestroyed() => Dispose();

    void OnSwipeStart(Swipe swipe)
    {
        _lastSwipeStartOk = ListeningEvents && (!CheckEngineUIItself || _stage.TargetAt(swipe.Position) is null);
        if (!_lastSwipeStartOk) return;

        TargetPosition = Node.Position;
        Status = enumStatus.SWIPE;
        _lastTouch = swipe.Start;
        OnSwipe(swipe);
    }

    void OnSwipe(Swipe swipe)
    {
        _lastSwipeStartOk &= ListeningEvents;
        if (!_lastSwipeStartOk || _gestures.Fingers > 1) return;

        var way = GetProjectedViewportPoint(swipe.Position / Tree.ScreenSize) - GetProjectedViewportPoint(_lastTouch / Tree.ScreenSize);
        if (Axis == enumAxis.HORIZONTAL) way.Y = 0;
        if (Axis == enumAxis.VERTICAL) way.X = 0;
        _lastTouch = swipe.Position;
        TargetPosition -= way;
    }

    /// <summary>Lets the camera glide on, unless the swipe was left to a menu: it would glide with the speed of an earlier swipe.</summary>
    void OnSwipeEnd(Swipe swipe)
    {
        if (_lastSwipeStartOk && ListeningEvents) Status = enumStatus.INTERTIA;
    }

    void Follow(float deltaTime)
    {
        _lastMove = (TargetPosition - Node.Position) * Math.Clamp(deltaTime * FollowSpeed, 0, 1);
        Place(Node.Position + _lastMove);
        if (Status == enumStatus.AUTOMOVE && Vector3.Distance(TargetPosition, Node.Position) < Arrived) Status = enumStatus.INTERTIA;
    }

    void Glide(float deltaTime)
    {
        Place(Node.Position + _lastMove);
        _lastMove *= 1 - Math.Clamp(deltaTime * InertiaReductionForce, 0, 1);
        if (_lastMove.Length() < AtRest) Status = enumStatus.NONE;
    }

    void Place(Vector3 position)
    {
        SetCameraPosition(position);
        RepositionCamera();
    }

    Vector3 AlongAxis(Vector3 target) => Axis switch
    {
        enumAxis.VERTICAL => GetProjectedViewportPoint(CurrentCamera.WorldToViewport(target) with { X = Middle.X }),
        enumAxis.HORIZONTAL => GetProjectedViewportPoint(CurrentCamera.WorldToViewport(target) with { Y = Middle.Y }),
        _ => target,
    };
}
