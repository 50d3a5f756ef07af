using System.Globalization;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The local player's data as the other players in a room get it.</summary>
public sealed class MultiplayerClientService(
    UserModel user,
    CharacterSelectedService selection,
    GorvashGameDynamicModel records,
    GameSettings settings,
    Preferences preferences)
{
    public string GetClientId() => user.Id;

    public HeroLoadout Hero => selection.GetCharacterSelected().Loadout;

    /// <summary>The selected hero's trophies, not the account's.</summary>
    public int GetClientMatchmakingRating() => selection.GetCharacterSelected().Model.Elo;

    public bool HasSeasonPass => records.SeasonPass is { IsPremiumPassUnlocked: true };

    /// <summary>
    /// Returns the name for a match: with its number only if another player has the same name. A guest gets the hero's name.
    /// </summary>
    public string GetClientName(IEnumerable<string> players) => user.Nick.Value.Equals("GUEST", StringComparison.OrdinalIgnoreCase)
        ? HeroName
        : UserNameUtils.GetName(user.Nick.Value, players);

    string HeroName => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Hero.HeroId.Replace("HERO_", "").ToLowerInvariant());

    /// <summary>Players meet only those with the same build and the same game data.</summary>
    public string GetClientAppVersion()
    {
        var version =
            $"{settings.APP_VERSION.ToString(CultureInfo.InvariantCulture)}-{preferences.Get(GameDataCache.CacheBundleCrc)}-mobile";
        Log.Info("#MULTIPLAYER CLIENT SERVICE# Client app version: " + version);
        return version;
    }
}
