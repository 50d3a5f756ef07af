using static Gorvash.Sim.GameOverReason;

namespace Gorvash.Sim.Tests;

public class GameOverTests
{
    static EntityRef[] Heroes(ArenaMatch match) => [.. Enumerable.Range(0, match.Frame.PlayerCount).Select(match.Hero)];

    [Fact]
    public void Places_follow_the_order_of_defeat_whenever_the_first_shop_opens_and_stand_after_the_end()
    {
        using var match = ArenaMatch.Started();
        var heroes = Heroes(match);

        match.Leave(2);
        match.Frame.Signals.OnShopOpen(0);
        match.Leave(0);
        Assert.False(match.Frame.Global.IsGameOver);
        match.Leave(3);
        match.Leave(1);

        Assert.Equal([3, 1, 4, 2], match.Places(heroes));
        Assert.Equal([(2, CharacterDead), (0, CharacterDead), (1, AllCharactersDead), (3, CharacterDead)], match.Results);

        match.Wait(seconds: 200);
        Assert.Equal([(1, TimeOut)], match.Results[4..]);
    }

    [Fact]
    public void When_the_last_two_fall_in_one_tick_one_of_them_still_wins()
    {
        using var match = ArenaMatch.Started(players: 2);
        var heroes = Heroes(match);

        foreach (var hero in heroes) StatusStatsHelper.OnAttack(match.Frame, EntityRef.None, 20_000, EntityRef.None, hero);
        match.Wait(seconds: 1);

        Assert.Equal([2, 1], match.Places(heroes));
    }

    [Fact]
    public void The_printed_positions_name_the_living_and_the_defeated_and_change_nothing()
    {
        using var match = ArenaMatch.Started(players: 3);
        var heroes = Heroes(match);
        match.Leave(0);
        match.Frame.Get<CharacterCurrencies>(heroes[2]).AddAmount(match.Frame, eGameplayCurrencyType.POINTS, 5);
        Assert.True(match.Frame.TryGetSingleton<PlayerPositions>(out var positions));
        var checksum = match.Frame.Checksum();
        using var log = Log.Capture();

        positions.Value.PrintAllCharacterPositions(match.Frame);

        Assert.Equal([$"{heroes[1]} 2", $"{heroes[2]} 1", $"{heroes[0]} 3"], log.Lines.Select(line => $"{line.Split(' ')[1]} {line[^1]}"));
        Assert.Equal(checksum, match.Frame.Checksum());
    }

    [Theory]
    [InlineData(new[] { 5, 5 }, new[] { 0, 1 })]
    [InlineData(new[] { 120, 300, 300 }, new[] { 1, 2, 0 })]
    [InlineData(new[] { 5, 5, 7 }, new[] { 2, 1, 0 })]
    [InlineData(new[] { 5, 5, 7, 5 }, new[] { 2, 0, 1, 3 })]
    public void At_the_end_of_the_clock_points_decide(int[] points, int[] bestFirst)
    {
        using var match = ArenaMatch.Started(points.Length);
        foreach (var (slot, amount) in points.Index())
            match.Frame.Get<CharacterCurrencies>(match.Hero(slot)).AddAmount(match.Frame, eGameplayCurrencyType.POINTS, amount);

        match.Wait(seconds: 179);
        Assert.Empty(match.Results);
        match.Wait(seconds: 8);

        Assert.Equal(bestFirst.Select(slot => (slot, TimeOut)), match.Results);
        Assert.Equal(Enumerable.Range(1, points.Length), match.Places([.. bestFirst.Select(match.Hero)]));
    }
}
