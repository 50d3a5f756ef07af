namespace Gorvash.Workshop;

/// Keys that are held together, and what they do.
sealed record EditorShortcutHandler(Key[] Keys, string CallbackName, Action Callback)
{
    public override string ToString() => $"{string.Join('+', Keys)}  {CallbackName}";
}

/// A shortcut fires when the last of its keys goes down, whichever that is.
sealed class EditorShortcutService(params EditorShortcutHandler[] handlers) : Component
{
    public IReadOnlyList<EditorShortcutHandler> Handlers => handlers;

    protected override void OnUpdate()
    {
        var input = Tree.Input;
        foreach (var handler in handlers)
            if (handler.Keys.All(IsHeld) && handler.Keys.Any(input.WasPressed)) handler.Callback();

        // A tap can begin and end within one long picture.
        bool IsHeld(Key key) => input.IsDown(key) || input.WasPressed(key);
    }
}
