namespace Gorvash.Match;

/// <summary>A result that the tool prints, either as JSON with its properties, or as its `Text`.</summary>
public interface IReport
{
    /// <summary>The warnings and errors that were logged, and whatever else went wrong.</summary>
    IReadOnlyList<string> Faults { get; }

    string Text();
}
