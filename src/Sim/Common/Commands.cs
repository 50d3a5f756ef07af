namespace Gorvash.Sim;

/// A command with a text that ends up in the frame. The wire allows far longer texts than a `QStringUtf8_27` holds.
public interface ICarriesText
{
    string? Text { get; }

    /// Why the command must not reach the rules, or null if it may.
    string? TextRefusal => QStringUtf8_27.CanHold(Text) ? null : $"its text needs more than {QStringUtf8_27.MaxByteCount} bytes";
}
