namespace Gorvash.GameData;

/// The folder of everything authored, which the build lays beside each program.
public static class ContentFolder
{
    public static string Root { get; } = Path.Combine(AppContext.BaseDirectory, "content");
}
