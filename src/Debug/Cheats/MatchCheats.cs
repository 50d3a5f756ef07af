using System.Numerics;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Debug;

/// <summary>Shows the ranking with made-up rows. Its button really leaves the match.</summary>
sealed class LeaderboarHacks(GameplayUISystem hud, GameplayMatchCachedStateService standings, DebugOutput output) : IMatchCheats
{
    static readonly PlayerBattleResultUIModel[] Rows =
    [
        Row("1", "HERO_DIZ", "Marlow", "icon_leaderboard_first", "03:00", "1240"),
        Row("2", "HERO_ZODO", "Tinka", "icon_leaderboard_second", "03:00", "980"),
        Row("3", "HERO_DUZI", "Bram", "icon_leaderboard_dead", "02:12", "865") with { isDead = true },
        Row("4", "HERO_VOZI", "Wren", "icon_leaderboard_dead", "01:23", "410") with { isDead = true },
    ];

    public void VictoryMenu() => ShowGameOver(0);

    public void DefeatMenu() => ShowGameOver(2);

    public void PrintStatus()
    {
        foreach (var (player, state) in standings.InfoState.CharactersState) output.Info($" Player Index : {player} status {state}");
    }

    static PlayerBattleResultUIModel Row(string position, string hero, string nick, string badge, string time, string points) =>
        new(position, hero, nick, badge, time, points, isSelected: false, isDead: false, relicsUIModel: null, hasSeasonPass: false);

    void ShowGameOver(int ownRow)
    {
        var rows = Rows.Select((row, index) => row with { isSelected = index == ownRow });
        hud.LeaderboardMenu.SetData(new UILeaderboardMenuModel([.. rows], ownPosition: ownRow + 1));
        hud.LeaderboardMenu.Show();
    }
}

/// <summary>Shows souls that fly to the player's hero. This is only the effect: the match gives the hero nothing.</summary>
sealed class TestGameEffects(GameplayEffectsUseCases effects, SimulationRunner runner, CharacterEventsService heroes, DebugOutput output)
    : IMatchCheats
{
    public int SoulsAmount { get; set => field = Math.Clamp(value, 0, 9999); } = 10;

    /// <summary>Where the souls start, relative to the hero.</summary>
    public float StartX { get; set; } = -4;
    public float StartZ { get; set; } = 2;

    public void AddSouls()
    {
        if (!runner.IsSimRunning || !heroes.TryGet(runner.GetOwnCharacterEntityRef(), out var hero))
        {
            output.Info("The player has no hero in the arena.");
            return;
        }

        var target = hero.ViewData.Node;
        effects.AddSouls(SoulsAmount, target.Position + new Vector3(StartX, 0, StartZ), target);
    }
}

/// <summary>Prints the places of all heroes in the verified frame, to compare them with the standings on the screen.</summary>
sealed class PositionsHacks(SimulationRunner runner) : IMatchCheats
{
    public void PrintAllCharacterPositions()
    {
        var frame = runner.Game.Verified;
        if (frame.TryGetSingleton<PlayerPositions>(out var positions)) positions.Value.PrintAllCharacterPositions(frame);
    }
}

/// <summary>Prints the shields and altered states of each hero in the verified frame.</summary>
sealed class ConditionHacks(SimulationRunner runner, DebugOutput output) : IMatchCheats
{
    public void PrintShieldsAndStates()
    {
        var frame = runner.Game.Verified;
        foreach (var hero in frame.With<Character, AlteredStatesController>())
        {
            var states = frame.Get<AlteredStatesController>(hero).GetActiveAlteredStates(frame);
            var names = states is [] ? "none" : string.Join(", ", states);
            output.Info($"{hero}: {ShieldHelpers.ShieldToString(frame, hero)}. States: {names}");
        }
    }
}
