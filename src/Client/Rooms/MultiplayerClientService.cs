using System.Globalization;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// The local player as the others meet them.
public sealed class MultiplayerClientService(
    UserModel user,
    CharacterSelectedService selection,
    GorvashGameDynamicModel records,
    GameSettings settings,
    Preferences preferences)
{
    public string GetClientId() => user.Id;

    public HeroLoadout Hero => selection.GetCharacterSelected().Loadout;

    /// The selected hero's trophies, not the account's.
    public int GetClientMatchmakingRating() => selection.GetCharacterSelected().Model.Elo;

    public bool HasSeasonPass => records.SeasonPass is { IsPremiumPassUnlocked: true };

    /// The name in a match: without its number, unless another has the same name, and the hero's for a guest.
    public string GetClientName(IEnumerable<string> players) => user.Nick.Value.Equals("GUEST", StringComparison.OrdinalIgnoreCase)
        ? HeroName
        : UserNameUtils.GetName(user.Nick.Value, players);

    string HeroName => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(Hero.HeroId.Replace("HERO_", "").ToLowerInvariant());

    /// Players meet only those with the same build and the same game data.
    public string GetClientAppVersion()
    {
        var version =
            $"{settings.APP_VERSION.ToString(CultureInfo.InvariantCulture)}-{preferences.Get(GameDataCache.CacheBundleCrc)}-mobile";
        Log.Info("#MULTIPLAYER CLIENT SERVICE# Client app version: " + version);
        return version;
    }
}
