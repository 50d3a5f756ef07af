using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A number that pops up over the arena, rises and fades. It keeps its own time, since a fight makes many of them.
public abstract class FloatingNumber : BaseWidget
{
    const float PopSeconds = .16f, LifeSeconds = .75f, FadeSeconds = .2f, Rise = 44;

    [Assigned] internal Label Label = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    float _size;

    public bool IsFresh => TimeElapsed < LifeSeconds / 2;
    public bool HasFinished => TimeElapsed >= LifeSeconds;

    /// The room that it takes on its way up, in units from the window's centre.
    public Box Way => Follow.Home is { } home
        ? Box.Around(home + Vector2.UnitY * Rise / 2, Label.ShownSize * _size + Vector2.UnitY * Rise)
        : default;

    /// False if it is clear of the box already.
    public bool TryMoveOff(Box taken, bool toTheLeft)
    {
        // Closer together, two numbers read as one.
        const float Gap = 20;

        var way = Way;
        if (way.Intersect(taken).IsEmpty) return false;

        Follow.Offset += Vector2.UnitX * (toTheLeft ? taken.Min.X - way.Max.X - Gap : taken.Max.X - way.Min.X + Gap);
        return true;
    }

    protected void Style(Colour colour, float size)
    {
        Label.Colour = colour;
        _size = size;
        TickInternal(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        Label.Node.LocalScale = new Vector3(_size * Ease.OutBack.At(.3f + TimeElapsed / PopSeconds));
        Label.Node.LocalPosition = Vector3.UnitY * Rise * Ease.OutCubic.At(TimeElapsed / LifeSeconds);
        Label.Colour = Label.Colour.WithAlpha(Math.Clamp((LifeSeconds - TimeElapsed) / FadeSeconds, 0, 1));
    }
}

/// What the player's attack did, where it struck. The harder the hit, the larger and the more golden.
public sealed class DamageWidget : FloatingNumber
{
    const float MinDamageValue = 10, MaxDamageValue = 80, SmallestSize = .5f;

    [Inject] readonly Random _chance = null!;
    Vector2 _wayAside;
    float _damage;

    public void SetData(float damage, Vector3 worldPosition, Vector2 offset)
    {
        (_wayAside.Y, _wayAside.X) = MathF.SinCos(_chance.NextSingle() * MathF.Tau);
        Follow.Spot = worldPosition;
        Follow.Offset = offset;
        Follow.RefreshPosition();
        _damage = 0;
        Add(damage);
    }

    public void Add(float damage)
    {
        _damage += damage;
        var strength = Math.Clamp((_damage - MinDamageValue) / (MaxDamageValue - MinDamageValue), 0, 1);
        var size = float.Lerp(SmallestSize, 1, MathF.Sqrt(MathF.Min(_damage / MaxDamageValue, 1)));
        Label.SetWhole(_damage);
        Style(Colour.Lerp(Theme.Cream, Theme.Coins, strength), size);
    }

    /// Called again, it goes on the same way.
    public void PositionAtRandomOffset()
    {
        Follow.Offset += _wayAside * Node.Rect.Size.Y;
        Follow.RefreshPosition();
    }
}

/// What the player's hero has regained. It goes along with the hero.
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

    public void Add(float amount) => Label.SetWhole(_amount += amount, withPlus: true);
}

/// Takes its numbers back when they have faded.
public sealed class FloatingNumbersPool<TNumber>(int initialSize) : WidgetInstancePool<TNumber>(Layout, initialSize)
    where TNumber : FloatingNumber, new()
{
    /// The latest other number that it would stand on.
    public TNumber? FindOverlapping(TNumber number)
    {
        var box = number.Node.Rect.InWindow;
        for (var i = Live.Count - 1; i >= 0; i--)
            if (Live[i] != number && !Live[i].Node.Rect.InWindow.Intersect(box).IsEmpty) return Live[i];
        return null;
    }

    protected override void TickInternal(float deltaTime)
    {
        while (Live is [{ HasFinished: true } oldest, ..]) Despawn(oldest);
    }

    static Node Layout()
    {
        var number = new TNumber();
        return new Node("Number", Place.Centre(64, 48)) {
            number,
            new CharacterUIFollow().As(out number.Follow),
            Labels.Blank("Amount", Theme.Big, Place.Centre(240, 72)).As(out number.Label),
        };
    }
}
