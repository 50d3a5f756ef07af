using Gorvash.Engine;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// `simpleSprite` is the name of the state's picture; `colour` is that of its ring in the header.
sealed record AlteredStateSettings(eAlteredStateType type, string simpleSprite, Colour colour);

/// The altered states that the player is told about, and how they look.
sealed class AlteredStatesUISettings(Texts texts)
{
    static readonly Dictionary<eAlteredStateType, AlteredStateSettings> Settings = new(
        from look in AlteredStateLooks.All
        where look.Badge is not null
        let badge = look.Badge!.Value
        select KeyValuePair.Create(look.State, new AlteredStateSettings(look.State, badge.Picture, badge.Ring)));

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
