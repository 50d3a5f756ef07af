namespace Gorvash.Robot;

/// <summary>Plays from an empty profile until every tutorial is finished and the lobby has all of its buttons.</summary>
class FirstHourJourney(string name) : Journey(name)
{
    public FirstHourJourney() : this("first-hour") { }

    public override bool StartsAsNewcomer => true;

    public override bool IsLong => true;

    public override Task Walk(Player[] players) => players.Together(async player =>
    {
        await Begin(player);
        await new FirstHour(player).Live(() => Disturb(player));
    });

    protected virtual Task Begin(Player player) => player.PlayFirstMatch();

    protected virtual Task Disturb(Player player) => Task.CompletedTask;
}

/// <summary>Kills the game once at each step of each tutorial.</summary>
sealed class KilledFirstHourJourney() : FirstHourJourney("first-hour-killed")
{
    readonly HashSet<(Player, string)> _survived = [];

    protected override async Task Begin(Player player)
    {
        bool HasPlayed() => player.Screen == Newcomers.Welcome;

        while (!HasPlayed())
        {
            await player.FollowFirstMatch(until: () => HasPlayed() || IsNew(player, player.Lesson));
            await player.KillAndRestart();
            await player.Wait(3);
        }

        await player.PlayFirstMatch();
    }

    protected override async Task Disturb(Player player)
    {
        // In the lobby, a step is identified by the control that can be pressed, since the tutorial's text may appear a moment later.
        if (player.User.CurrentTutorialId is not { } tutorial || player.Machine.Pressable is not [var asked, ..]) return;
        if (!IsNew(player, $"{tutorial} {player.Screen} {asked.Name}")) return;

        await player.KillAndRestart();
        await player.Until(() => player.Screen == Screens.Lobby && player.Machine.Pressable.Count > 0, "the lobby");
    }

    bool IsNew(Player player, string? step) => step is not null && _survived.Add((player, step));
}

/// <summary>Lets a monkey take over from time to time, both during tutorials and between them.</summary>
sealed class MonkeyFirstHourJourney() : FirstHourJourney("first-hour-monkey")
{
    protected override Task Disturb(Player player) =>
        player.Random.Next(player.Lesson is null ? 12 : 3) == 0 ? new Monkey(player).Run(player.Random.Next(5, 60)) : Task.CompletedTask;
}
