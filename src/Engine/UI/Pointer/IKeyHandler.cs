namespace Gorvash.Engine.UI;

/// Lets keys work something on the screen. Called before any update of a picture, so that what it does shows in that picture.
public interface IKeyHandler
{
    /// While the player types into a field, or the input filter leaves this node out, no key is down here.
    void OnKeys(InputState keys);
}
