namespace Gorvash.GameData;

/// One mistake in the content. The record and the key are empty where it concerns the whole file or record.
public sealed record DataProblem(string File, string Record, string Key, string Message)
{
    public override string ToString() => string.Join(": ", new[] { File, Record, Key, Message }.Where(part => part != ""));
}
