namespace Gorvash.Workshop;

/// Drives the demo's machines: time, and the three mouse buttons as events.
sealed class FSMDemoController(Fsm root, Fsm child, Node cube) : Component
{
    static readonly (Key Button, string Event)[] Clicks =
        [(Key.MouseLeft, "LeftClick"), (Key.MouseMiddle, "MiddleClick"), (Key.MouseRight, "RightClick")];

    protected override void OnFirstFrame()
    {
        root.Initialize();
        root.SetGameObject("Cube", cube);
        root.SetGameObject("Child", child.Node);
        child.SetGameObject("Cube", cube);
        root.Enable();
        root.SetGlobalFloat("Speed", 5);
    }

    protected override void OnUpdate()
    {
        root.Tick(Clock.Delta);
        foreach (var (button, eventName) in Clicks)
            if (Tree.Input.WasReleased(button)) root.SendEvent(eventName);
    }

    protected override void OnDestroyed() => root.Dispose();
}
