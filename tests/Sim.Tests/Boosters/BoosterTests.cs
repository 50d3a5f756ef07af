namespace Gorvash.Sim.Tests;

public class BoosterTests
{
    const int InVaults = 2;

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1 + InVaults)]
    [InlineData(3, 2 + InVaults)]
    [InlineData(4, 3 + InVaults)]
    public void The_schedule_fills_the_spawners_for_so_many_players(int players, int boosters)
    {
        using var match = ArenaMatch.Quiet(players);
        match.Frame.Signals.OnScheduledSignal("SOMETHING_ELSE");
        Assert.Equal(0, match.Frame.Count<Booster>());

        match.SetClock(ArenaMatch.Content.Data.schedule["FIRST_BOOSTERS"].time + 1);
        match.Session.Step();

        Assert.Equal(boosters, match.Frame.Count<Booster>());
    }

    [Fact]
    public void A_booster_goes_to_a_hero_or_expires_and_its_spawner_promises_another_only_while_one_is_to_come()
    {
        using var match = ArenaMatch.Quiet();
        List<bool> cooldowns = [];
        List<EntityRef> takers = [];
        match.Session.Events.Subscribe<EventBoosterSpawnerOnCooldown>(cooldown =>
        {
            if (match.PlaceOf(cooldown.spawner) == FPVector2.Zero) cooldowns.Add(cooldown.isOnCooldown);
        });
        match.Session.Events.Subscribe<EventBoosterPicked>(picked => takers.Add(picked.character));

        var ignored = Spawn();
        match.Spawn("Piggy", match.PlaceOf(ignored));
        match.Wait(seconds: KindOf(ignored).lifeTime - 1);
        Assert.True(match.Frame.Exists(ignored));
        match.Wait(seconds: 2);
        Assert.False(match.Frame.Exists(ignored));

        var taken = Spawn();
        var state = KindOf(taken).alteredStateType;
        match.PlaceOf(match.Hero(1)) = match.PlaceOf(taken);
        match.Session.Step();

        Assert.False(match.Frame.Exists(taken));
        Assert.True(match.Frame.Get<AlteredStatesController>(match.Hero(1)).IsAlteredStateActive(match.Frame, state));
        Assert.Equal([match.Hero(1)], takers);
        Assert.Equal([false, true, false, false], cooldowns);

        BoosterData KindOf(EntityRef booster) => match.Frame.FindDynamic<BoosterData>(match.Frame.Get<Booster>(booster).DataId)!;

        EntityRef Spawn()
        {
            match.Frame.Signals.OnScheduledSignal("BOOSTERS_SPAWN_1");
            foreach (var booster in match.Frame.With<Booster>())
                if (match.PlaceOf(booster) == FPVector2.Zero) return booster;
            throw new InvalidOperationException("No booster appeared in the middle.");
        }
    }
}
