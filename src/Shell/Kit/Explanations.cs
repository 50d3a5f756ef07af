namespace Gorvash.Workshop.Shell;

static class Explanations
{
    /// In the player's words where there are any, and else by its number.
    public static string Explain(this Texts texts, int errorCode) => texts.ReasonOf(errorCode) ?? texts.Get("SHELL_ERROR", errorCode);

    public static string? ReasonOf(this Texts texts, int errorCode) =>
        texts.Has($"SHELL_CODE_{errorCode}") ? texts.Get($"SHELL_CODE_{errorCode}") : null;
}
