using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The colours of a skin's shield, and what flies off when it is hit or breaks. The suffix ends the ids of its effects.</summary>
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

    /// <summary>Skins without a shield of their own have the usual one.</summary>
    public static string SuffixOf(string skinId) =>
        All.FirstOrDefault(look => skinId.EndsWith($"_{look.Suffix}", StringComparison.Ordinal))?.Suffix ?? DefaultSuffix;
}
