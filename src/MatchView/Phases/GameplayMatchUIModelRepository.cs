using System.Globalization;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

interface IGameplayMatchUIModelRepository
{
    int GetSecondsLeft(EntityRef match);

    GameplayReadyScreenUIModel GetReadyScreenUIModel(ushort phase);

    UILeaderboardMenuModel GetUILeaderboardMenuModel();

    /// <summary>Returns the current scores. It is called in every picture, so it refills and returns the same list each time.</summary>
    IReadOnlyList<MatchScoreUIModel> GetScoresModel();
}

/// <summary>Builds the models for the header and the menus from the standings.</summary>
sealed class GameplayMatchUIModelRepository(
    SimulationRunner runner,
    GameplayMatchCachedStateService standings,
    GorvashGameStaticModel gameData,
    ICharacterUIModelRepository heroes,
    ICheckPartyStateService? party = null,
    IMatchLines? lines = null) : IGameplayMatchUIModelRepository
{
    const string DefaultWave = "WAVE_BRONZE_III";
    static readonly GameMatchConfigStaticModel UsualConfig = new() { underdogThreshold = [100] };

    readonly List<MatchScoreUIModel> _scores = [];

    IEnumerable<CharacterMatchInfoState> Players => standings.InfoState.CharactersState.Values;

    public int GetSecondsLeft(EntityRef match) =>
        runner.CurrentVerifiedFrame.TryGet<MatchTimer>(match, out var clock) ? clock.Value.timer.TimeLeft.AsInt : 0;

    public GameplayReadyScreenUIModel GetReadyScreenUIModel(ushort phase)
    {
        var wave = runner.GetWaveSelected();
        if (wave == "") Log.Error($"Wave selected was null or empty in phase: {phase}");

        var found =
            Players.Select(player => new PlayerFoundUIModel(player.SkinId, player.Nick, player.HasSeasonPass, player.IsPlayerLocal));
        return new((ePhase)phase, [.. found], wave == "" ? DefaultWave : wave, IsUnderdog());
    }

    public UILeaderboardMenuModel GetUILeaderboardMenuModel()
    {
        var ranked =
            Players.Select(player => (player, position: standings.GetPlayerPosition(player.Player))).OrderBy(row => row.position).ToList();
        var own = ranked.First(row => row.player.IsPlayerLocal).position;
        return new([.. ranked.Select(row => Row(row.player, row.position))], own, PlayerPositions.AreFinal(runner.CurrentVerifiedFrame));
    }

    public IReadOnlyList<MatchScoreUIModel> GetScoresModel()
    {
        _scores.Clear();
        foreach (var (number, player) in standings.InfoState.CharactersState)
        {
            _scores.Add(new MatchScoreUIModel(
                number, player.IsPlayerLocal, standings.GetPlayerPosition(number), player.SkinId, player.Nick, player.HasSeasonPass,
                player.PointsAccumulated, heroes.GetHealthBarUIModel(player.Character), StateOf(player), player.Relics));
        }
        return _scores;
    }

    /// <summary>Whether the server will see the player as the underdog. Bots don't count, nor does a party's own match.</summary>
    bool IsUnderdog()
    {
        if (party is { IsInParty: true } || standings.InfoState.GetLocalPlayerState() is not { } local) return false;

        var config = gameData.matchConfig.GetValueOrDefault(GameMatchConfigStaticModel.DefaultId, UsualConfig);
        return config.UnderdogRow(local.ELO, Players.Select(player => player.ELO).Where(elo => elo >= 0)) >= 0;
    }

    PlayerBattleResultUIModel Row(CharacterMatchInfoState player, int position) => new(
        position.ToString(CultureInfo.InvariantCulture),
        player.SkinId,
        player.Nick,
        player.HasLeft ? "icon_leave" : PositionIcon(player.IsDead, position),
        player.IsDead ? player.SecondsSurvived.ToMatchTime() : "-",
        GameplayNumberUtils.ToReadableSouls(player.PointsAccumulated),
        player.IsPlayerLocal,
        player.IsDead,
        player.Relics,
        player.HasSeasonPass,
        player.HasLeft);

    eMatchScoreState StateOf(CharacterMatchInfoState player)
    {
        if (player.IsDead) return player.HasLeft ? eMatchScoreState.LEFT : eMatchScoreState.DEAD;
        var isSilent = !player.IsPlayerLocal && lines?.LineOf(player.Player) == PlayerLine.Silent;
        return isSilent ? eMatchScoreState.SILENT : eMatchScoreState.ALIVE;
    }

    static string PositionIcon(bool isDead, int position) => (isDead, position) switch
    {
        (true, _) => "icon_leaderboard_dead",
        (_, 1) => "icon_leaderboard_first",
        (_, 2) => "icon_leaderboard_second",
        _ => "",
    };
}
