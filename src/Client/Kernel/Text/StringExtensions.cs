namespace Gorvash.Client.Kernel;

public static class StringExtensions
{
    /// <summary>Returns the member with this name, also tried in upper and lower case, or else the default. Ignores numbers.</summary>
    public static T ToEnum<T>(this string? text, T defaultValue) where T : struct, Enum
    {
        if (text is null) return defaultValue;

        foreach (var name in (ReadOnlySpan<string>)[text, text.ToUpperInvariant(), text.ToLowerInvariant()])
            if (Enum.IsDefined(typeof(T), name)) return Enum.Parse<T>(name);

        return defaultValue;
    }
}
