using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Turns a click on the button of its node into an event for scripts, named like the node.</summary>
public sealed class DialogTag : Component
{
    [Inject] readonly UIEventsEmitter _events = null!;

    protected override void OnEnabled()
    {
        Node.Get<IClickable>()?.onClick += Tell;
        Node.Get<Button>()?.Clicked += Tell;
    }

    protected override void OnDisabled()
    {
        Node.Get<IClickable>()?.onClick -= Tell;
        Node.Get<Button>()?.Clicked -= Tell;
    }

    void Tell() => _events.SendEvent(Node.Name);
}
