using System.Globalization;
using System.Text;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// <summary>A name comes from its player's own client, which can send any text of up to 8 KB.</summary>
public sealed class PlayerNames(Texts texts)
{
    public const int MaxLength = 24;

    /// <summary>One short line, or the player's number if nothing of it can be seen.</summary>
    public string Presentable(string? name, int player)
    {
        var kept = (name ?? "").EnumerateRunes().Where(IsShown).SkipWhile(Rune.IsWhiteSpace).Take(MaxLength);
        return string.Concat(kept).TrimEnd() is { Length: > 0 } line ? line : texts.Get("UI_PLAYER_NAME_FORMAT", player + 1);
    }

    static bool IsShown(Rune letter) => Rune.GetUnicodeCategory(letter) is not
        (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
