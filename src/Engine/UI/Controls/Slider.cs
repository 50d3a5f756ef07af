using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>A value from 0 to 1 that follows the finger across its rectangle.</summary>
public sealed class Slider : Component, IPressHandler, IDragHandler
{
    float _value;

    public event Action<float>? Changed;

    public bool Interactable { get; set; } = true;

    /// <summary>Image that is filled up to the value.</summary>
    public Image? Fill { get; init; }

    /// <summary>Node that is moved to the value's place.</summary>
    public Node? Handle { get; init; }

    /// <summary>Number of equal steps in which the value moves. With 0 it moves freely.</summary>
    public int Steps { get; init; }

    public float Value
    {
        get => _value;
        set
        {
            var before = _value;
            SetQuietly(value);
            if (_value != before) Changed?.Invoke(_value);
        }
    }

    public void SetQuietly(float value)
    {
        _value = value > 0 ? MathF.Min(value, 1) : 0;
        if (Steps > 0) _value = MathF.Round(_value * Steps) / Steps;
        Fill?.FillAmount = _value;
        if (Handle is not null) Handle.Rect.AnchorMin = Handle.Rect.AnchorMax = new Vector2(_value, .5f);
    }

    void IPressHandler.OnPointerDown(PointerEvent pointer) => Follow(pointer);
    void IDragHandler.OnDrag(PointerEvent pointer) => Follow(pointer);

    protected override void OnCreated() => SetQuietly(_value);

    void Follow(PointerEvent pointer)
    {
        var area = Node.Rect.Area;
        if (Interactable) Value = (Node.Rect.ToLocal(pointer.Position).X - area.Min.X) / area.Size.X;
    }
}
