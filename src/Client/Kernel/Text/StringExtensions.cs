namespace Gorvash.Client.Kernel;

public static class StringExtensions
{
    /// <summary>The member named by the text as it is, in upper case or in lower case. Numbers name nothing.</summary>
    public static T ToEnum<T>(this string? text, T defaultValue) where T : struct, Enum
    {
        if (text is null) return defaultValue;

        foreach (var name in (ReadOnlySpan<string>)[text, text.ToUpperInvariant(), text.ToLowerInvariant()])
            if (Enum.IsDefined(typeof(T), name)) return Enum.Parse<T>(name);

        return defaultValue;
    }
}
