namespace Gorvash.Engine;

/// <summary>The desktop's clipboard while the tree has a window, and one of its own while it has none.</summary>
public sealed class Clipboard : TreeService
{
    Func<string?>? _read;
    Action<string>? _write;

    public string Text
    {
        // The desktop's may hold a picture, which is no text at all.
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
