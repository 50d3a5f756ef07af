namespace Gorvash.Robot;

/// From an empty profile until every tutorial is done and every button of the lobby is there.
class FirstHourJourney(string name) : Journey(name)
{
    public FirstHourJourney() : this("first-hour") { }

    public override bool StartsAsNewcomer => true;

    public override bool IsLong => true;

    public override Task Walk(Player[] players) => players.Together(async player =>
    {
        await player.PlayFirstMatch();
        var hour = new FirstHour(player);
        await hour.Live(() => Disturb(player, hour));
    });

    protected virtual Task Disturb(Player player, FirstHour hour) => Task.CompletedTask;
}

/// The power fails once at each step of each tutorial.
sealed class KilledFirstHourJourney() : FirstHourJourney("first-hour-killed")
{
    readonly HashSet<(Player, string)> _survived = [];

    protected override async Task Disturb(Player player, FirstHour hour)
    {
        if (hour.Lesson is not { } lesson || !_survived.Add((player, lesson))) return;

        player.Note($"is cut off at '{lesson}'");
        await player.KillAndRestart();
        await player.Until(() => player.Screen == Screens.Lobby && player.Machine.Pressable.Count > 0, "the lobby");
    }
}

/// Now and then the monkey has the mouse, within tutorials and between them.
sealed class MonkeyFirstHourJourney() : FirstHourJourney("first-hour-monkey")
{
    protected override Task Disturb(Player player, FirstHour hour) =>
        player.Random.Next(hour.Lesson is null ? 12 : 3) == 0 ? new Monkey(player).Run(player.Random.Next(5, 60)) : Task.CompletedTask;
}
