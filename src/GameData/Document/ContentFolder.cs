namespace Gorvash.GameData;

/// <summary>
/// The folder of everything authored. The build copies it beside each program. The environment
/// variable GORVASH_CONTENT can name another one.
/// </summary>
public static class ContentFolder
{
    public static string Root { get; } =
        Environment.GetEnvironmentVariable("GORVASH_CONTENT") ?? Path.Combine(AppContext.BaseDirectory, "content");
}
