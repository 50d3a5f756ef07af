namespace Gorvash.GameData;

/// Enumerations as the game data writes them: a member's exact name.
static class DataText
{
    public static bool IsMember<T>(string? text) where T : struct, Enum => text is not null && Enum.IsDefined(typeof(T), text);

    /// Any other text silently gives the member 0; the data checker is there to find those.
    public static T ToEnum<T>(string? text) where T : struct, Enum => IsMember<T>(text) ? Enum.Parse<T>(text!) : default;
}
