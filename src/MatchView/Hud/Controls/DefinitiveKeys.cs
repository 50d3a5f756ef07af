using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// Lets the right mouse button and the space bar press, drag and release the ultimate's stick on its node, as a finger would.
/// The mouse aims at the place that it points to; the key finds a target by itself.
sealed class DefinitiveKeys : Component, IKeyHandler
{
    [Inject(Optional = true)] readonly DefinitiveAimer? _aimer = null;
    JoystickPositionBehaviour _stick = null!;
    bool _isHolding;

    void IKeyHandler.OnKeys(InputState keys)
    {
        var byMouse = keys.IsDown(Key.MouseRight);
        var isHeld = byMouse || keys.IsDown(Key.Space);
        if (isHeld)
        {
            var viewport = new Vector2(keys.Pointer.X, Tree.ScreenSize.Y - keys.Pointer.Y) / Tree.ScreenSize;
            _stick.Push((byMouse ? _aimer?.At(viewport) : _aimer?.ByItself()) ?? Vector2.Zero);
        }
        else if (_isHolding)
        {
            _stick.OnPointerUp(default);
        }

        _isHolding = isHeld;
    }

    protected override void OnCreated() => _stick = Node.Require<JoystickPositionBehaviour>();
}
