using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Copies the standings from the verified frame. The match destroys defeated heroes, and the ranking still needs them.</summary>
public sealed class GameplayMatchCachedStateService(
    SimulationRunner runner, IGameplayBotsService bots, PlayerNames names, IDiscoveries? discoveries = null)
{
    readonly Dictionary<string, int> _relicsDiscovered = [], _enemiesDiscovered = [];
    readonly HashSet<string> _enemiesMet = [];

    public GameplayMatchInfoState InfoState { get; private set; } = new();

    public void Initialize()
    {
        _relicsDiscovered.Clear();
        _enemiesDiscovered.Clear();
        _enemiesMet.Clear();
        InfoState = new GameplayMatchInfoState();
        Save();
    }

    public void Save()
    {
        var frame = runner.CurrentVerifiedFrame;
        var states = InfoState.CharactersState;
        foreach (var hero in frame.With<PlayerLink>())
        {
            var player = frame.Get<PlayerLink>(hero).PlayerRef;
            if (!states.TryGetValue(player, out var state) || state.Character != hero)
                states[player] = state = Introduce(frame, hero, player);

            // A player's data may come after the hero.
            if (frame.GetPlayerData(player) is not { } data || data == state.Data) continue;
            state.Data = data;
            state.ELO = data.ELO;
            state.HasSeasonPass = data.HasSeasonPass;
            state.Nick = names.Presentable(data.PlayerName, player);
        }

        for (var i = states.Count - 1; i >= 0; i--)
        {
            var state = states.GetAt(i).Value;
            state.SaveStatistics(frame);

            // A player who leaves before the match begins isn't ranked.
            if (state.IsDead && !frame.Global.AllPlayersReady) states.RemoveAt(i);
        }
    }

    public int GetPlayerPosition(int player) =>
        runner.CurrentVerifiedFrame.TryGetSingleton<PlayerPositions>(out var positions)
            ? positions.Value.GetPlayerPosition(runner.CurrentVerifiedFrame, InfoState.CharactersState[player].Character)
            : throw new InvalidOperationException("The map has no PlayerPositions, so the match has no ranking. Add one to it.");

    public Dictionary<string, int> GetPlayerStatistics(int player) => new(InfoState.CharactersState[player].Statistics);

    public Dictionary<string, int> GetPlayerStatisticsMax(int player) => InfoState.CharactersState[player].GetStatisticsMax();

    public Dictionary<string, int> GetPlayerStatisticsRaw() => new(_relicsDiscovered.Concat(_enemiesDiscovered));

    /// <summary>Notes the relics that are new to the player. The ids already end in "_DISCOVERED".</summary>
    public void OnRelicsDiscovered(IEnumerable<string> relicIds)
    {
        foreach (var id in relicIds) Discover(_relicsDiscovered, id);
    }

    public void OnEnemySpawned(string enemyId)
    {
        if (enemyId != "" && _enemiesMet.Add(enemyId)) Discover(_enemiesDiscovered, enemyId + StatisticsConstants.DISCOVERED_SUFFIX);
    }

    void Discover(Dictionary<string, int> discovered, string statisticId)
    {
        if (discoveries?.IsDiscovered(statisticId) != true) discovered[statisticId] = 1;
    }

    CharacterMatchInfoState Introduce(Frame frame, EntityRef hero, PlayerRef player) => new(hero, player)
    {
        CharacterId = frame.GetCharacterData(hero)?.Id ?? "",
        SkinId = frame.GetCharacterData(hero)?.SkinId ?? "",
        IsPlayerLocal = runner.IsLocalPlayer(player),
        Nick = bots.GetBotNameForBot(player),
    };
}

/// <summary>The relics and enemies that the player has met in earlier matches. Without an account there are none.</summary>
public interface IDiscoveries
{
    /// <summary>The id is the relic's or enemy's, followed by "_DISCOVERED".</summary>
    bool IsDiscovered(string statisticId);
}

/// <summary>Looks up discoveries in the player's statistics.</summary>
sealed class Discoveries(IStatisticsProvider? statistics = null) : IDiscoveries
{
    public bool IsDiscovered(string statisticId) => statistics?.GetProgressValue(statisticId, 0) > 0;
}
