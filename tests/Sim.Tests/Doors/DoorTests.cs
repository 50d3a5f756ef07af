namespace Gorvash.Sim.Tests;

/// <summary>Tests the doors, switches and walls of the map "Maps/Courtyard".</summary>
public sealed class DoorTests
{
    static readonly FPVector2 Vault = new(0, 12);

    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "middle")]
    [InlineData(3, "middle west")]
    [InlineData(4, "middle west east")]
    public void The_more_heroes_the_more_walls_open(int players, string expected)
    {
        using var match = ArenaMatch.Started(players);
        var frame = match.Frame;

        List<string> opened = [];
        foreach (var entity in frame.With<DoorCollider>())
        {
            var door = frame.Get<DoorCollider>(entity);
            Assert.Equal(door.IsOpen(frame), (frame.NavMeshRegions & frame.Map.RegionMask(door.regionName.Span)) != 0);
            if (door.IsOpen(frame)) opened.Add(door.regionName);
        }

        Assert.Equal(expected, string.Join(' ', opened.Distinct()));
    }

    [Fact]
    public void A_switch_that_becomes_available_under_a_hero_opens_its_door_at_once()
    {
        using var match = ArenaMatch.Quiet();
        var frame = match.Frame;
        var button = FirstSwitch(frame);
        var door = frame.Get<DoorCollider>(frame.Get<DoorSwitch>(button).DoorCollider);
        frame.Get<DoorSwitch>(button) = frame.Get<DoorSwitch>(button) with { IsAvailable = false, Id = "Door Switch 1" };
        Visit(match, match.Hero(0), match.PlaceOf(button));

        match.Send(0, new Tutorial_FirstBattleFinished());
        match.Wait(seconds: 1);

        Assert.True(door.IsOpen(frame));
    }

    [Fact]
    public void A_switch_opens_its_door_to_a_hero_once_it_is_available()
    {
        using var match = ArenaMatch.Quiet();
        var frame = match.Frame;
        var (hero, button) = (match.Hero(0), FirstSwitch(frame));
        var home = match.PlaceOf(hero);
        frame.Get<DoorSwitch>(button) = frame.Get<DoorSwitch>(button) with { IsAvailable = false, Id = "Door Switch 1" };

        Visit(match, hero, match.PlaceOf(button));
        Visit(match, hero, home);
        match.Send(0, new Tutorial_FirstBattleFinished());
        match.Spawn("Piggy", match.PlaceOf(button));
        match.Wait(seconds: 1);
        Assert.False(IsVaultOpen());

        Visit(match, hero, match.PlaceOf(button));
        Assert.True(IsVaultOpen());
        Assert.True(frame.NavMesh!.Contains(Vault, frame.NavMeshRegions));

        bool IsVaultOpen() => frame.Physics.Linecast(new FPVector2(0, 9), Vault, ~0, QueryOptions.Statics).IsEmpty;
    }

    [Fact]
    public void A_door_that_closes_again_stops_bodies_and_paths()
    {
        using var match = ArenaMatch.Quiet();
        var frame = match.Frame;
        var door = frame.Get<DoorCollider>(frame.Get<DoorSwitch>(FirstSwitch(frame)).DoorCollider);
        door.Open(frame);
        Assert.True(frame.NavMesh!.Contains(Vault, frame.NavMeshRegions));

        door.Close(frame);

        Assert.False(frame.Physics.Linecast(new FPVector2(0, 9), Vault, ~0, QueryOptions.Statics).IsEmpty);
        Assert.False(frame.NavMesh.Contains(Vault, frame.NavMeshRegions));
    }

    [Fact]
    public void The_way_to_a_booster_in_a_shut_vault_leads_to_its_switch()
    {
        using var match = ArenaMatch.Quiet();
        var (frame, hero) = (match.Frame, match.Hero(0));
        frame.Signals.OnScheduledSignal("BOOSTERS_SPAWN_1");
        Visit(match, hero, new FPVector2(-4, 9));

        var button = Lookout.WayToBooster(frame, hero, within: 8);
        Assert.Equal(FirstSwitch(frame), button);

        Visit(match, hero, match.PlaceOf(button));
        Assert.True(frame.Has<Booster>(Lookout.WayToBooster(frame, hero, within: 8)));
    }

    [Fact]
    public void A_trigger_area_reports_each_entry_of_a_hero()
    {
        using var match = ArenaMatch.Quiet();
        List<string> reports = [];
        match.Session.Events.Subscribe<EventTriggerAreaTriggered>(entered => reports.Add(entered.triggerEvent));
        var area = FirstSwitch(match.Frame);
        match.Frame.GetOrAdd<TriggerArea>(area).triggerEvent = "GATE";

        foreach (var place in new[] { match.PlaceOf(area), FPVector2.Zero, match.PlaceOf(area) }) Visit(match, match.Hero(0), place);

        Assert.Equal(["GATE", "GATE"], reports);
    }

    static void Visit(ArenaMatch match, EntityRef hero, FPVector2 place)
    {
        match.PlaceOf(hero) = place;
        match.Wait(seconds: 1);
    }

    static EntityRef FirstSwitch(Frame frame)
    {
        foreach (var entity in frame.With<DoorSwitch>()) return entity;
        return EntityRef.None;
    }
}
