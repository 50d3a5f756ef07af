using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Lets WASD and the arrows press, drag and release the stick on its node, as a finger would. Keys win over the mouse.</summary>
public sealed class JoystickKeys : Component, IKeyHandler
{
    public static readonly (Key Letter, Key Arrow, Vector2 Way)[] Bindings =
    [
        (Key.W, Key.Up, Vector2.UnitY), (Key.A, Key.Left, -Vector2.UnitX),
        (Key.S, Key.Down, -Vector2.UnitY), (Key.D, Key.Right, Vector2.UnitX),
    ];

    JoystickPositionBehaviour _stick = null!;
    bool _isHolding;

    /// <summary>Whether the player is steering by keys, or did so last. Dragging the stick sets it to false.</summary>
    public bool IsInUse { get; private set; }

    void IKeyHandler.OnKeys(InputState keys)
    {
        var way = Vector2.Zero;
        foreach (var binding in Bindings)
            if (keys.IsDown(binding.Letter) || keys.IsDown(binding.Arrow)) way += binding.Way;

        if (way != Vector2.Zero) _stick.Push(Vector2.Normalize(way));
        else if (_isHolding) _stick.OnPointerUp(default);

        _isHolding = way != Vector2.Zero;
        IsInUse = _isHolding || (IsInUse && !_stick.IsPointerDown);
    }

    protected override void OnCreated() => _stick = Node.Require<JoystickPositionBehaviour>();
}
