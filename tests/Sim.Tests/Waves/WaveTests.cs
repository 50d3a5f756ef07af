namespace Gorvash.Sim.Tests;

public class WaveTests
{
    [Theory]
    [InlineData(1000, 1500, "second")]
    [InlineData(1199, 1200, "first")]
    [InlineData(1200, 1200, "second")]
    [InlineData(1500, 1500, "overlap")]
    [InlineData(2000, 2000, "first")]
    public void The_average_rating_chooses_the_last_set_whose_band_holds_it_unless_one_is_forced(int elo, int otherElo, string expected)
    {
        using var match = new TestMatch(new EnemySpawnSystem())
        {
            DynamicAssets = [Set("first", 0, 1200), Set("second", 1200, 2000), Set("overlap", 1400, 1600), Set("by name", 0, 0)],
        };
        foreach (var (slot, rating) in new[] { elo, otherElo }.Index())
        {
            var record = RuntimePlayer.ToByteArray(new RuntimePlayer { ELO = rating });
            var data = PlayerData.Decode(match.Frame.Context.Rules, PlayerData.Encode(record, 1));
            match.Players[slot] = match.Players[slot] with { Data = data };
        }
        for (var slot = 0; slot < 3; slot++) match.Frame.Add(match.Frame.Create(), new PlayerLink { PlayerRef = slot });
        match.Tick();

        match.Frame.Signals.OnAllPlayerAssetDataReceived();

        Assert.Equal(expected, match.Frame.Global.WaveSelected);

        match.Frame.Add(match.Frame.Create(), new EnemyWavesManager());
        match.Frame.Signals.OnForceSelectWave("by name");
        match.Frame.Signals.OnAllPlayerAssetDataReceived();

        Assert.Equal("by name", match.Frame.Global.WaveSelected);

        static EnemyWavesData Set(string id, int min, int max) => new() { Path = id, id = id, minElo = min, maxElo = max };
    }

    [Theory]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(500, 2)]
    public void A_wave_lasts_through_its_last_second(int seconds, int expected)
    {
        EnemyWaveData[] both = [new() { maxEnemyCount = 1 }, new() { maxEnemyCount = 2 }];
        var waves = new EnemyWavesData { endWaveTimes = [60, 120], enemyWaves = both };

        Assert.Equal(expected, waves.GetEnemyWave(seconds)!.maxEnemyCount);
    }

    [Fact]
    public void Only_zones_beside_a_hero_spawn_and_a_full_one_waits_for_a_defeat()
    {
        using var match = ArenaMatch.Quiet(players: 2);
        match.StartWaves();
        match.Wait(seconds: 10);
        var cap = ArenaMatch.Content.Data.waves["WAVE_COPPER"].max_enemy_count![0];
        Assert.Equal(2 * cap, match.Foes);

        var foes = match.Frame.With<Enemy>();
        foes.MoveNext();
        match.Strike(match.Hero(0), foes.Current);
        Assert.Equal(2 * cap - 1, match.Foes);

        match.Session.Step();
        Assert.Equal(2 * cap, match.Foes);
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void Forcing_a_set_during_play_changes_nothing_else()
    {
        using var match = ArenaMatch.Quiet();
        match.StartWaves();
        match.Session.Step();
        var before = Zones();
        Assert.Contains((true, 1), before);

        match.Send(0, new Game_ForceSelectWave { Wave = "WAVE_SUN" });
        match.Send(0, new Game_ForceSelectWave { Wave = "WAVE_NONE" });

        Assert.Equal("WAVE_SUN", match.Frame.Global.WaveSelected);
        Assert.Equal(before, Zones());
        Assert.Contains("WAVE_NONE that doesn't exist", Assert.Single(match.Logs));

        List<(bool Enabled, int Alive)> Zones()
        {
            List<(bool, int)> zones = [];
            foreach (var zone in match.Frame.With<EnemyWave>())
            {
                var wave = match.Frame.Get<EnemyWave>(zone);
                zones.Add((wave.Enabled, match.Frame.Resolve(wave.enemiesSpawned).Count));
            }
            return zones;
        }
    }

    [Fact]
    public void A_predicted_frame_spawns_nothing_and_yet_keeps_the_references_and_the_dice_of_the_verified_one()
    {
        using var match = ArenaMatch.Quiet(players: 4);
        match.StartWaves();
        match.Frame.Signals.OnForceSelectWave("WAVE_SUN");
        match.SetClock(ArenaMatch.Content.Data.schedule["FIRST_BOOSTERS"].time + 1);
        using var predicted = new Frame(match.Frame.Context);
        predicted.CopyFrom(match.Frame);
        var foesBefore = match.Foes;
        var announced = 0;
        match.Session.Events.Subscribe<EventEnemySpawned>(_ => announced++);
        PlayerTick[] players = [.. Enumerable.Repeat(new PlayerTick(IsConnected: true), 4)];

        for (var tick = 0; tick < 30; tick++) predicted.Advance(players, verified: false);
        match.Session.Events.Dispatch();
        Assert.Equal((foesBefore, 0, 0), (predicted.Count<Enemy>(), predicted.Count<Booster>(), announced));

        for (var tick = 0; tick < 30; tick++) match.Frame.Advance(players);
        Assert.True(match.Foes > foesBefore && match.Frame.Count<Booster>() > 0);
        Assert.Equal(match.Frame.Create(), predicted.Create());
        Assert.Equal(match.Frame.RNG.Next(), predicted.RNG.Next());
    }

    [Fact]
    public void The_tutorial_places_its_own_foes_and_ends_with_its_own_waves_against_the_clock()
    {
        using var match = ArenaMatch.Quiet(players: 1);
        match.StartWaves();
        new InitTutorialAIAction().Execute(match.Frame, EntityRef.None);
        match.Send(0, new Tutorial_SpawnEnemyAt { Position = new FPVector2(5, 2) });
        match.Wait(seconds: 3);
        Assert.Equal(1, match.Foes);

        new StartTutorialLastPhaseAIAction().Execute(match.Frame, EntityRef.None);
        Assert.True(match.Frame.TryGetSingleton<MatchTimer>(out var clock));
        Assert.Equal((FP)40, clock.Value.timer.TimeLeft);
        match.Wait(seconds: 1);

        Assert.Equal(("WAVE_TUTO", 2), (match.Frame.Global.WaveSelected.ToString(), match.Foes));
        Assert.Empty(match.Logs);
    }
}
