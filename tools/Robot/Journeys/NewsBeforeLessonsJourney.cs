namespace Gorvash.Robot;

/// <summary>
/// A friend plays with a newcomer, and the host's game ends during their match. The newcomer must read that, and no tutorial may begin
/// until the host is back.
/// </summary>
sealed class NewsBeforeLessonsJourney() : Journey("news-before-lessons")
{
    const float AMatch = 600;

    public override int Clients => 2;

    public override bool StartsAsNewcomer => true;

    public override bool HasMishaps => true;

    public override async Task Walk(Player[] players)
    {
        var (newcomer, friend) = (players[0], players[1]);
        var server = newcomer.Machine.World.Backstage;
        await players.Together(player => player == friend ? friend.BecomeVeteran() : newcomer.PlayFirstMatch());
        players.BecomeFriends();

        await players.Together(player => player == friend
            ? Host(friend)
            : new FirstHour(newcomer).LiveUntil(() => friend.IsFighting && newcomer.IsFighting, () => "came into the friend's match"));

        server.Stop();
        await newcomer.See("The host has gone");
        await StayUntaught("while there is news");
        await newcomer.Press("Confirm");
        await StayUntaught("while the host is away");
        server.Start();
        await newcomer.Until(() => newcomer.User.IsTutorialRunning, "the lesson", 60);

        async Task StayUntaught(string when)
        {
            for (var seconds = 0; seconds < 10; seconds++)
            {
                newcomer.Expect(!newcomer.User.IsTutorialRunning, $"no lesson {when}");
                await newcomer.Wait(1);
            }
        }
    }

    static async Task Host(Player friend)
    {
        await friend.Press("Slot1/Invite");
        await friend.Press("InviteFriend", AMatch);
        await friend.GoToLobby();
        await friend.Press("MatchControl/Ready", AMatch);
        await friend.WaitFor(Screens.Match, AMatch);
    }
}
