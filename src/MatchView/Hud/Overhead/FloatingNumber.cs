using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>A number that pops up over the arena, rises and fades. It uses no tweens, since a fight shows many of them.</summary>
public abstract class FloatingNumber : BaseWidget
{
    const float PopSeconds = .16f, LifeSeconds = .75f, FadeSeconds = .2f, LongestSum = 1.6f, Rise = 44, GlideHalfLife = .04f;

    [Assigned] internal Label Label = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    float _size, _sinceAdded;
    long _firstPicture;

    public bool HasFinished => _sinceAdded >= LifeSeconds;

    /// <summary>Whether more may be added to this number. That ends after a while, since an endless sum would say little.</summary>
    public bool CanGrow => !HasFinished && TimeElapsed < LongestSum;

    /// <summary>The area that the number covers on its way up, in layout units from the window's centre.</summary>
    public Box Way => Follow.Home is { } home
        ? Box.Around(home + Vector2.UnitY * Rise / 2, Label.ShownSize * _size + Vector2.UnitY * Rise)
        : default;

    /// <summary>Moves the number sideways off a box; unless it is new, it glides there. Returns false if it doesn't overlap.</summary>
    public bool TryMoveOff(Box taken, bool toTheLeft)
    {
        // Closer together, two numbers read as one.
        const float Gap = 20;

        var way = Way;
        if (way.Intersect(taken).IsEmpty) return false;

        var move = Vector2.UnitX * (toTheLeft ? taken.Min.X - way.Max.X - Gap : taken.Max.X - way.Min.X + Gap);
        Follow.Offset += move;
        if (Clock.Frame > _firstPicture) Follow.Shift -= move;
        return true;
    }

    protected void Style(Colour colour, float size)
    {
        Label.Colour = colour;
        _size = size;
        TickInternal(0);
    }

    /// <summary>Enlarges the number again for a moment, and lets it stay for as long as a new one.</summary>
    protected void LiveOn() => _sinceAdded = MathF.Min(_sinceAdded, PopSeconds / 4);

    protected override void InitializeInternal() => (_sinceAdded, _firstPicture, Follow.Shift) = (0, Clock.Frame, default);

    protected override void TickInternal(float deltaTime)
    {
        _sinceAdded += deltaTime;
        Follow.Shift *= MathF.Pow(.5f, deltaTime / GlideHalfLife);
        Label.Node.LocalScale = new Vector3(_size * Ease.OutBack.At(.3f + _sinceAdded / PopSeconds));
        Label.Node.LocalPosition = Vector3.UnitY * Rise * Ease.OutCubic.At(TimeElapsed / LifeSeconds);
        Label.Colour = Label.Colour.WithAlpha(Math.Clamp((LifeSeconds - _sinceAdded) / FadeSeconds, 0, 1));
    }
}

/// <summary>The damage of one of the player's hits. The more damage, the larger and more golden the number.</summary>
public sealed class DamageWidget : FloatingNumber
{
    const float MinDamageValue = 0, MaxDamageValue = 120, SmallestSize = .55f;

    [Inject] readonly Random _chance = null!;

    public void SetData(float damage, Vector3 worldPosition, Vector2 offset)
    {
        Follow.Spot = worldPosition;
        Follow.Offset = offset;
        Follow.RefreshPosition();
        Label.SetWhole(damage);

        var strength = Math.Clamp((damage - MinDamageValue) / (MaxDamageValue - MinDamageValue), 0, 1);
        Style(Colour.Lerp(Theme.Cream, Theme.Coins, strength), float.Lerp(SmallestSize, 1, strength));
    }

    public void PositionAtRandomOffset()
    {
        var (up, right) = MathF.SinCos(_chance.NextSingle() * MathF.Tau);
        Follow.Offset += new Vector2(right, up) * Node.Rect.Size.Y;
        Follow.RefreshPosition();
    }
}

/// <summary>The health that the player's hero has regained. The number follows the hero.</summary>
public sealed class HealingWidget : FloatingNumber
{
    static readonly Vector2 ExtraOffset = new(104, -96);

    float _amount;

    public void SetData(float amount, Node hero, Vector2 offset)
    {
        Follow.Initialize(hero, offset + ExtraOffset);
        _amount = 0;
        Add(amount);
        Style(Theme.Gain, size: .75f);
    }

    public void Add(float amount)
    {
        Label.SetWhole(_amount += amount, withPlus: true);
        LiveOn();
    }
}

/// <summary>A pool of floating numbers, which return to it when they have faded.</summary>
public sealed class FloatingNumbersPool<TNumber>(int initialSize) : WidgetInstancePool<TNumber>(Layout, initialSize)
    where TNumber : FloatingNumber, new()
{
    /// <summary>Whether the number overlaps another one.</summary>
    public bool CheckOverlapping(TNumber number)
    {
        var box = number.Node.Rect.InWindow;
        for (var i = 0; i < Live.Count; i++)
            if (Live[i] != number && !Live[i].Node.Rect.InWindow.Intersect(box).IsEmpty) return true;
        return false;
    }

    protected override void TickInternal(float deltaTime)
    {
        for (var i = Live.Count - 1; i >= 0; i--)
            if (Live[i].HasFinished) Despawn(Live[i]);
    }

    static Node Layout()
    {
        var number = new TNumber();

        // Digits are painted in many sizes during a fight. Filling their gaps would take too long.
        var style = Theme.Big with { FillsGaps = false };
        return new Node("Number", Place.Centre(64, 48)) {
            number,
            new CharacterUIFollow().As(out number.Follow),
            Labels.Blank("Amount", style, Place.Centre(240, 72)).As(out number.Label),
        };
    }
}
