using System.Globalization;

namespace Gorvash.GameData;

/// <summary>Converts currencies to ids and to rich text.</summary>
public static class ResourceUtils
{
    public const string SPRITE_ASSET_FORMAT = "<sprite=\"{0}\" index=0>";
    public const string SPRITE_ASSET_AMOUNT_FORMAT = "<sprite=\"{0}\" index=0>{1}";
    public const string SPRITE_ASSET_STYLE_FORMAT = "<style=\"{0}\">{1}</style>";

    /// <summary>Returns the currency that the text names, or money if it names none.</summary>
    public static eResource ToResource(this string? text) => DataText.ToEnum<eResource>(text?.ToUpperInvariant());

    public static bool IsResource(this string? text) => DataText.IsMember<eResource>(text?.ToUpperInvariant());

    public static string ToStaticId(this eResource resource) => resource.ToString().ToLowerInvariant();

    /// <summary>Returns the amount as a text in the player's language. `localise` finds a text by sheet and key.</summary>
    public static string ToFormatAmount(this eResource resource, int amount, Func<string, string, string> localise) =>
        Format(localise("RESOURCES", $"{resource}_FORMAT"), amount);

    public static string ToSpriteAsset(this eResource resource) => Format(SPRITE_ASSET_FORMAT, resource.ToStaticId());

    public static string ToStyleAmount(this eResource resource, int amount) =>
        Format(SPRITE_ASSET_STYLE_FORMAT, resource.ToStaticId(), amount);

    public static string ToSpriteAssetAmount(this eResource resource, int amount) =>
        Format(SPRITE_ASSET_AMOUNT_FORMAT, resource.ToStaticId(), resource.ToStyleAmount(amount));

    static string Format(string pattern, params object[] values) => string.Format(CultureInfo.InvariantCulture, pattern, values);
}

/// <summary>The player's currencies. The game data and the server know each by its name in lower case.</summary>
public enum eResource { MONEY, GEMS, GORVASH_POINTS, POWER_TOKENS, ESSENCE }
