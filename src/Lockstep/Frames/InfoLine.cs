using System.Globalization;
using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// <summary>
/// An interpolated log line. Its text is only built if it will be logged: on verified frames, and if the log has that level on.
/// </summary>
[InterpolatedStringHandler]
public ref struct InfoLine
{
    DefaultInterpolatedStringHandler _text;
    readonly bool _wanted;

    public InfoLine(int literalLength, int formattedCount, Frame frame, out bool isWanted)
    {
        isWanted = _wanted = frame.IsVerified && Log.IsOn(LogLevel.Info);
        if (_wanted) _text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string literal) => _text.AppendLiteral(literal);
    public void AppendFormatted<T>(T value) => _text.AppendFormatted(value);

    internal void Write()
    {
        if (_wanted) Log.Info(_text.ToStringAndClear());
    }
}
