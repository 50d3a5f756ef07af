namespace Gorvash.GameData;

/// <summary>The folder of everything authored, which the build lays beside each program. GORVASH_CONTENT names another one.</summary>
public static class ContentFolder
{
    public static string Root { get; } =
        Environment.GetEnvironmentVariable("GORVASH_CONTENT") ?? Path.Combine(AppContext.BaseDirectory, "content");
}
