namespace Gorvash.Economy;

/// A player's unique name is the name they chose, "#" and four digits.
public static class UserNameUtils
{
    public const int MinLength = 3;
    public const int MaxLength = 15;

    /// With "#" and the four digits.
    public const int AddFriendMaxCharacters = MaxLength + 5;

    public static bool CheckNameValidity(string name) => name.Length is >= MinLength and <= MaxLength && name.All(char.IsLetterOrDigit);

    public static bool CheckIDValidity(string? uniqueName) =>
        uniqueName?.Split('#') is [var name, { Length: 4 } tag] && CheckNameValidity(name) && tag.All(char.IsAsciiDigit);

    /// Names that differ only in their capitals are one name, and have one key.
    public static string KeyOf(string uniqueName) => uniqueName.ToUpperInvariant();

    public static bool AreSame(string one, string other) => KeyOf(one) == KeyOf(other);

    public static string GetName(string uniqueName) => uniqueName.Split('#')[0];
}
