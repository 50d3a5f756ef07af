using System.Globalization;
using System.Text;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>Cleans up players' names. A name comes from the player's own client, which can send any text of up to 8 KB.</summary>
public sealed class PlayerNames(Texts texts)
{
    public const int MaxLength = 24;

    /// <summary>Returns the name as one short line, or a name with the player's number if none of its characters are visible.</summary>
    public string Presentable(string? name, int player)
    {
        var kept = (name ?? "").EnumerateRunes().Where(IsShown).SkipWhile(Rune.IsWhiteSpace).Take(MaxLength);
        return string.Concat(kept).TrimEnd() is { Length: > 0 } line ? line : texts.Get("UI_PLAYER_NAME_FORMAT", player + 1);
    }

    static bool IsShown(Rune letter) => Rune.GetUnicodeCategory(letter) is not
        (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
