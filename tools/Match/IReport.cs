namespace Gorvash.Match;

/// <summary>What the tool prints: as JSON its properties, or else its text.</summary>
public interface IReport
{
    /// <summary>The warnings and errors that were logged, and whatever else went wrong.</summary>
    IReadOnlyList<string> Faults { get; }

    string Text();
}
