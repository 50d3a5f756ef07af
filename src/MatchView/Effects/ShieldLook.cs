using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// The colours of a skin's shield, and the shape that flies off when it is hit or breaks.
/// `Suffix` is how the ids of the skin and of the shield's effects end.
/// </summary>
sealed record ShieldLook(string Suffix, Colour Dome, Colour Shine, Motif Chip)
{
    public const string DefaultSuffix = "DEFAULT";

    public static readonly ShieldLook[] All =
    [
        new(DefaultSuffix, Palette.Sky, Palette.Ice, Motif.Spark),
        new("SUNFLOWER", Palette.Gold, Palette.Cream, Motif.Feather),
        new("MIDNIGHT", Palette.Violet, Palette.Ice, Motif.Twinkle),
        new("POPCORN", Palette.Cream, Palette.Gold, Motif.Puff),
    ];

    /// <summary>Returns the suffix of the skin's shield, or `DefaultSuffix` if the skin has no shield of its own.</summary>
    public static string SuffixOf(string skinId) =>
        All.FirstOrDefault(look => skinId.EndsWith($"_{look.Suffix}", StringComparison.Ordinal))?.Suffix ?? DefaultSuffix;
}
