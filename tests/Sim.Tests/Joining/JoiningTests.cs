using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

public class JoiningTests
{
    [Fact]
    public void The_match_starts_without_a_player_who_is_missing_for_five_seconds()
    {
        using var match = new ArenaMatch();
        match.Join(0, 1, 3);

        while (match.Frame.Number < 300) match.Session.Step();
        Assert.Equal((4, false), (match.Frame.Global.ExpectedPlayerCount, match.Frame.Global.AllPlayersReady));

        match.Session.Step();
        Assert.Equal((3, true), (match.Frame.Global.ExpectedPlayerCount, match.Frame.Global.AllPlayersReady));

        match.Wait(seconds: 5);
        Assert.True(match.HasStarted);
        Assert.Equal(3, new[] { 0, 1, 3 }.Select(slot => match.Frame.Get<Transform2D>(match.Hero(slot)).Position).Distinct().Count());
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void A_match_never_starts_empty_and_takes_the_first_who_comes_after_the_time_out()
    {
        using var match = new ArenaMatch();
        match.Send(2, new Game_PlayerReady { PlayerIndex = 2 });
        match.Wait(seconds: 10);
        Assert.False(match.HasStarted || match.Frame.Global.AllPlayersReady);

        match.Join(1);
        match.Wait(seconds: 5);

        Assert.True(match.HasStarted);
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void Who_leaves_while_others_load_ends_nothing_and_is_not_counted()
    {
        using var match = new ArenaMatch(players: 3);
        match.Join(0, 1);
        match.Leave(1);
        Assert.Equal([match.Hero(0)], TakenPlaces(match.Frame));
        match.SendHero(2);
        match.Wait(seconds: 4);
        Assert.False(match.HasStarted);

        match.Send(2, new Game_PlayerReady { PlayerIndex = 2 });
        match.Wait(seconds: 5);
        Assert.True(match.HasStarted);
        Assert.Empty(match.Results);

        EntityRef[] heroes = [match.Hero(0), match.Hero(2)];
        match.Leave(0);
        Assert.Equal([2, 1], match.Places(heroes));
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void One_player_cannot_be_ready_for_another_and_one_who_left_is_not_waited_for()
    {
        using var match = new ArenaMatch(players: 3);
        match.Join(0, 1);
        match.SendHero(2);
        match.Send(0, new Game_PlayerReady { PlayerIndex = 0 });
        match.Wait(seconds: 4);
        Assert.False(match.HasStarted);

        match.Leave(2);
        match.Wait(seconds: 5);
        Assert.True(match.HasStarted);
    }

    [Fact]
    public void Without_a_free_spawn_point_a_hero_starts_on_the_farthest()
    {
        using var match = new ArenaMatch(players: 2);
        match.Join(0);
        foreach (var point in match.Frame.With<CharacterSpawnPoint>()) match.Frame.Get<CharacterSpawnPoint>(point).Occupied = true;

        match.Join(1);

        Assert.Equal(-match.Frame.Get<Transform2D>(match.Hero(0)).Position, match.Frame.Get<Transform2D>(match.Hero(1)).Position);
        Assert.Contains("farthest", Assert.Single(match.Logs));
    }

    static List<EntityRef> TakenPlaces(Frame frame)
    {
        var heroes = new List<EntityRef>();
        foreach (var point in frame.With<CharacterSpawnPoint>())
        {
            if (frame.Get<CharacterSpawnPoint>(point) is { Occupied: true, Hero: var hero }) heroes.Add(hero);
        }
        return heroes;
    }
}
