using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Copies the standings from the verified frame. The match destroys defeated heroes, and the ranking still needs them.</summary>
public sealed class GameplayMatchCachedStateService(
    SimulationRunner runner, IGameplayBotsService bots, PlayerNames names, Texts texts, IDiscoveries? discoveries = null)
{
    readonly Dictionary<string, int> _relicsDiscovered = [], _enemiesDiscovered = [];
    readonly HashSet<string> _enemiesMet = [];

    /// <summary>The data ids of all foes so far. A foe may already be gone when its last attack defeats a hero.</summary>
    readonly Dictionary<EntityRef, string> _enemies = [];

    /// <summary>The damage that each fighter has done to the player's hero.</summary>
    readonly Dictionary<EntityRef, float> _wounds = [];

    public GameplayMatchInfoState InfoState { get; private set; } = new();

    public void Initialize()
    {
        _relicsDiscovered.Clear();
        _enemiesDiscovered.Clear();
        _enemiesMet.Clear();
        _enemies.Clear();
        _wounds.Clear();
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

    /// <summary>Stores the name of the player or foe that defeated a hero.</summary>
    public void OnDefeated(EntityRef entity, EntityRef attacker) => FindPlayer(entity)?.BrokenBy = NameOf(attacker);

    /// <summary>Adds up the damage to the player's hero. After the last hit, the match may already have destroyed the hero.</summary>
    public void OnDamaged(EntityRef entity, EntityRef attacker, float damage)
    {
        if (entity == attacker || FindPlayer(entity) is not { IsPlayerLocal: true }) return;
        _wounds[attacker] = _wounds.GetValueOrDefault(attacker) + damage;
    }

    /// <summary>Returns how much damage each rival and each kind of foe has done to the player's hero, the largest first.</summary>
    public IEnumerable<Wounds> GetWounds() =>
        from wound in _wounds
        group wound.Value by (Name: NameOf(wound.Key), FindPlayer(wound.Key)?.SkinId, Foe: _enemies.GetValueOrDefault(wound.Key)) into all
        where all.Key.Name != ""
        orderby all.Sum() descending
        select new Wounds(all.Key.Name, all.Key.SkinId, all.Key.Foe, all.Sum());

    public void OnEnemySpawned(EntityRef enemy, string enemyId)
    {
        _enemies[enemy] = enemyId;
        if (enemyId != "" && _enemiesMet.Add(enemyId)) Discover(_enemiesDiscovered, enemyId + StatisticsConstants.DISCOVERED_SUFFIX);
    }

    string NameOf(EntityRef fighter) => FindPlayer(fighter)?.Nick
        ?? (_enemies.TryGetValue(fighter, out var id) ? texts.In("ENEMIES").Get($"{id.ToUpperInvariant()}_NAME") : "");

    CharacterMatchInfoState? FindPlayer(EntityRef hero)
    {
        foreach (var state in InfoState.CharactersState.Values)
            if (state.Character == hero) return state;
        return null;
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

/// <summary>The damage that one rival or one kind of foe has done to the player's hero. A rival has a `SkinId`, a foe a `FoeId`.</summary>
public sealed record Wounds(string By, string? SkinId, string? FoeId, float Damage);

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
