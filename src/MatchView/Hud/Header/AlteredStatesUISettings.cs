using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// `simpleSprite` is the name of the state's picture; `colour` is that of its ring in the header.
sealed record AlteredStateSettings(eAlteredStateType type, string simpleSprite, Colour colour);

/// The altered states that the player is told about, and how they look.
sealed class AlteredStatesUISettings(Texts texts)
{
    static readonly Dictionary<eAlteredStateType, AlteredStateSettings> Settings = new AlteredStateSettings[]
    {
        new(eAlteredStateType.Burn, "icon_burn", Colour.Rgb(0xFF8A4D)),
        new(eAlteredStateType.Cold, "icon_cold", Theme.Sky),
        new(eAlteredStateType.Frozen, "icon_cold", Theme.Souls),
        new(eAlteredStateType.Paralyzed, "icon_bolt", Theme.Coins),
        new(eAlteredStateType.Sticky, "relic_025", Palette.Gold),
        new(eAlteredStateType.DuziDefi, "icon_lock", Colour.Rgb(0xFF8A4D)),
        new(eAlteredStateType.VoziDefi, "icon_star", Palette.Pink),
        new(eAlteredStateType.Ridadez, "icon_clock", Theme.Sky),
        new(eAlteredStateType.Cursed, "icon_moon", Theme.Tokens),
        new(eAlteredStateType.Toxic, "icon_toxic", Colour.Rgb(0x8BE04E)),
        new(eAlteredStateType.Red, "booster_pepper", Palette.Blood),
        new(eAlteredStateType.Blue, "booster_whirligig", Palette.Sky),
        new(eAlteredStateType.Green, "booster_teacup", Palette.Mint),
        new(eAlteredStateType.Yellow, "booster_bell", Palette.Gold),
    }.ToDictionary(settings => settings.type);

    readonly Dictionary<eAlteredStateType, string> _names = [];
    readonly Dictionary<int, string> _times = [];

    public bool HasVisualSettings(eAlteredStateType type) => Settings.ContainsKey(type);

    public AlteredStateSettings? GetAlteredStatesSettings(eAlteredStateType type)
    {
        if (!Settings.TryGetValue(type, out var settings)) Log.Error($"Altered State UI Settings not found: {type}!!");
        return settings;
    }

    public string GetAlteredStateName(eAlteredStateType type) => _names.TryGetValue(type, out var name)
        ? name
        : _names[type] = texts.Get($"UI_ALTERED_STATE_{type.ToString().ToUpperInvariant()}");

    public string GetTimeText(int seconds) =>
        _times.TryGetValue(seconds, out var text) ? text : _times[seconds] = seconds.ToShortReadableTime(texts, maxTimeUnits: 2);
}
