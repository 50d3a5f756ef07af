namespace Gorvash.Engine;

/// <summary>The desktop's clipboard, or one of the tree's own if it has no window.</summary>
public sealed class Clipboard : TreeService
{
    Func<string?>? _read;
    Action<string>? _write;

    public string Text
    {
        // The desktop's clipboard returns null if it holds a picture.
        get => _read is null ? field : _read() ?? "";
        set
        {
            field = value;
            _write?.Invoke(value);
        }
    } = "";

    internal void Connect(Func<string?> read, Action<string> write)
    {
        _read = read;
        _write = write;
    }
}
