using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>
/// Lets the right mouse button and the space bar press, drag and release the ultimate's stick on its node, as a finger would.
/// The mouse aims at the place under the pointer; the space bar finds a target by itself.
/// Escape cancels the aim, also when a finger holds the stick.
/// </summary>
sealed class DefinitiveKeys : Component, IKeyHandler, IEscapeHandler
{
    [Inject(Optional = true)] readonly DefinitiveAimer? _aimer = null;
    JoystickPositionBehaviour _stick = null!;
    bool _isHolding;

    public static bool WerePressed(InputState keys) => keys.WasPressed(Key.MouseRight) || keys.WasPressed(Key.Space);

    void IKeyHandler.OnKeys(InputState keys)
    {
        var byMouse = keys.IsDown(Key.MouseRight);
        var isHeld = byMouse || keys.IsDown(Key.Space);
        if (isHeld && !(_isHolding && _stick.IsCalledOff))
        {
            var viewport = new Vector2(keys.Pointer.X, Tree.ScreenSize.Y - keys.Pointer.Y) / Tree.ScreenSize;
            _stick.Push((byMouse ? _aimer?.At(viewport) : _aimer?.ByItself()) ?? Vector2.Zero);
        }
        else if (_isHolding && !isHeld)
        {
            if (keys.WasInterrupted) _stick.CallOff();
            else _stick.OnPointerUp(default);
        }

        _isHolding = isHeld;
    }

    bool IEscapeHandler.OnEscape() => _stick.CallOff();

    protected override void OnCreated() => _stick = Node.Require<JoystickPositionBehaviour>();
}
