using System.Numerics;
using Gorvash.Engine.Motion;

namespace Gorvash.Engine.UI;

/// <summary>
/// Moves its content, a child that is longer than itself, along one axis: by finger, with inertia and a soft end, and by wheel.
/// Give the node a `Clipping` too.
/// </summary>
public sealed class ScrollView(Axis axis, Node content) : Component, IDragHandler, IWheelHandler
{
    const float UnitsPerNotch = 140;
    const float SpeedLeftAfterASecond = .08f;
    const float StillSpeed = 8;
    const float Stiffness = 16;
    const float OverdragResistance = .35f;

    float _offset, _offsetBefore;
    float? _goal;
    Tween? _glide;

    /// <summary>The offset has changed, for whatever reason.</summary>
    public event Action? Scrolled;

    public Axis Axis => axis;
    public Node Content => content;
    public bool IsDragged { get; private set; }

    /// <summary>Whether a timed glide moves the content, or is about to.</summary>
    public bool IsGliding => _glide is { IsActive: true, IsAtEnd: false };

    /// <summary>Speed at which `Offset` changes, in units per second.</summary>
    public float Velocity { get; private set; }

    public float ViewLength => Node.Rect.Size.Along(axis);
    public float MaxOffset => MathF.Max(0, content.Rect.Size.Along(axis) - ViewLength);

    /// <summary>How much of the content lies before the left or top edge. Setting it stops all movement.</summary>
    public float Offset
    {
        get => _offset;
        set
        {
            Stop();
            Layouts.RebuildAround(Node);
            MoveTo(Limit(value));
        }
    }

    /// <summary>0 at the left or bottom end, 1 at the right or top.</summary>
    public float NormalisedPosition
    {
        get => FromStart(MaxOffset > 0 ? _offset / MaxOffset : 0);
        set
        {
            Layouts.RebuildAround(Node);
            Offset = FromStart(value) * MaxOffset;
        }
    }

    float IDragHandler.DragThreshold => 20;

    public void Stop()
    {
        Velocity = 0;
        _goal = null;
        _glide = null;
    }

    /// <summary>Scrolls softly to an offset, as the wheel does.</summary>
    public void GlideTo(float offset)
    {
        Stop();
        _goal = Limit(offset);
    }

    /// <summary>
    /// Scrolls to an offset within a set time.
    /// If a finger or a later call moves the content meanwhile, the tween no longer moves it but still runs to its end,
    /// so code that waits for that goes on.
    /// </summary>
    public Tween GlideTo(float offset, float seconds)
    {
        var from = 0f;
        Tween glide = null!;
        return _glide = glide = new ValueTween(Node, seconds, Begin, Show);

        void Begin()
        {
            Stop();
            Layouts.RebuildAround(Node);
            _glide = glide;
            from = _offset;
        }

        void Show(float progress)
        {
            if (_glide == glide) MoveTo(float.Lerp(from, Limit(offset), progress));
        }
    }

    /// <summary>
    /// Returns the offset that shows a node of the content at a place in the view, as far as the ends allow:
    /// 0 puts it at the start, 0.5 in the middle, 1 at the end. `margin` is kept free around it.
    /// </summary>
    public float OffsetOf(Node node, float place = .5f, float margin = 0)
    {
        Layouts.RebuildAround(Node);
        var toContent = Matrix3x2.Identity;
        for (var inner = node; inner != content; inner = inner.Parent)
        {
            if (inner.Parent is null) throw new ArgumentException($"'{node.Path}' is not in the content of '{Node.Path}'.");
            toContent *= inner.Rect.ToParent(inner.Parent.Rect.Area);
        }

        var box = node.Rect.Area.Transformed(toContent);
        var start = axis == Axis.Horizontal ? box.Min.X - content.Rect.Area.Min.X : content.Rect.Area.Max.Y - box.Max.Y;
        return OffsetOf(start - margin, start + box.Size.Along(axis) + margin, place);
    }

    internal float OffsetOf(float start, float end, float place) => Limit(float.Lerp(start, end, place) - ViewLength * place);

    /// <summary>Moves the content back between its ends after its length has changed. Doesn't stop a movement in progress.</summary>
    internal void KeepWithinContent()
    {
        Layouts.RebuildAround(Node);
        if (!IsDragged) MoveTo(Limit(_offset));
    }

    bool IDragHandler.Likes(Vector2 travel) => MathF.Abs(travel.Along(axis)) >= MathF.Abs(travel.Along(axis.Across()));
    void IDragHandler.OnTouched() => Stop();
    void IDragHandler.OnBeginDrag(PointerEvent pointer) => (IsDragged, _offsetBefore) = (true, _offset);
    void IDragHandler.OnEndDrag(PointerEvent pointer) => IsDragged = false;

    void IDragHandler.OnDrag(PointerEvent pointer)
    {
        // Beyond an end the content only follows a part of the way, and comes back at the same rate.
        var pulled = Limit(_offset) + (_offset - Limit(_offset)) / OverdragResistance;
        pulled += axis == Axis.Horizontal ? -pointer.Delta.X : pointer.Delta.Y;
        MoveTo(Limit(pulled) + (pulled - Limit(pulled)) * OverdragResistance);
    }

    bool IWheelHandler.OnWheel(float notches)
    {
        var from = _goal ?? _offset;
        if (IsDragged || Limit(from - notches * UnitsPerNotch) == from) return false;
        GlideTo(from - notches * UnitsPerNotch);
        return true;
    }

    protected override void OnCreated()
    {
        var start = axis == Axis.Horizontal ? 0 : 1;
        var (rect, length) = (content.Rect, content.Rect.Size.Along(axis));
        rect.Pivot = rect.Pivot.With(axis, start);
        rect.Put(axis, -_offset, length);
    }

    protected override void OnLateUpdate()
    {
        var seconds = Clock.RealDelta;
        if (seconds <= 0 || IsGliding) return;

        var pull = 1 - MathF.Exp(-Stiffness * seconds);
        if (IsDragged) (Velocity, _offsetBefore) = (float.Lerp(Velocity, (_offset - _offsetBefore) / seconds, pull), _offset);
        else if (_goal is not null || _offset != Limit(_offset))
        {
            var goal = Limit(_goal ?? _offset);
            Velocity *= (1 - pull) * (1 - pull);
            var next = float.Lerp(_offset, goal, pull) + Velocity * seconds;
            var arrived = MathF.Abs(next - goal) < .5f;
            if (arrived) Stop();
            MoveTo(arrived ? goal : next);
        }
        else if (Velocity != 0)
        {
            Velocity = MathF.Abs(Velocity) < StillSpeed ? 0 : Velocity * MathF.Pow(SpeedLeftAfterASecond, seconds);
            MoveTo(_offset + Velocity * seconds);
        }
    }

    float Limit(float offset) => offset > 0 ? MathF.Min(offset, MaxOffset) : 0;

    float FromStart(float share) => axis == Axis.Horizontal ? share : 1 - share;

    void MoveTo(float offset)
    {
        if (offset == _offset) return;
        _offset = offset;
        content.Rect.Position = content.Rect.Position.With(axis, axis == Axis.Horizontal ? -offset : offset);
        Scrolled?.Invoke();
    }
}
