namespace Gorvash.Match;

/// What the tool prints: as JSON its properties, or else its text.
public interface IReport
{
    /// The warnings and errors that were logged, and whatever else went wrong.
    IReadOnlyList<string> Faults { get; }

    string Text();
}
