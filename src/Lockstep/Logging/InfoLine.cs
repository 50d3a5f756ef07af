/*
 * Decides on construction whether a frame's info line is wanted, gathers text only then, and hands
 * it to `Log` in `Write`.
 */
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Gorvash.Lockstep;

/// An interpolated log line that is put together only if somebody will read it.
[InterpolatedStringHandler]
public ref struct InfoLine
{
    DefaultInterpolatedStringHandler text;
    readonly bool wanted;

    public InfoLine(int literalLength, int formattedCount, Frame frame, out bool isWanted)
    {
        // False makes the caller skip the appends, so the string's expressions aren't even
        // evaluated.
        isWanted = wanted = frame.IsVerified && Log.IsOn(LogLevel.Info);
        if (wanted) text = new(literalLength, formattedCount, CultureInfo.InvariantCulture);
    }

    public void AppendLiteral(string literal) => text.AppendLiteral(literal);
    public void AppendFormatted<T>(T value) => text.AppendFormatted(value);

    internal void Write()
    {
        // Clearing also gives back the rented buffer, so write only once.
        if (wanted) Log.Info(text.ToStringAndClear());
    }
}
