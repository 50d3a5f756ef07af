using Gorvash.Client;

namespace Gorvash.Robot;

/// Friends who press Play within ten seconds of each other meet. Nobody else waits for that, and nobody has to.
sealed class PlayAtOnceJourney() : Journey("play-at-once")
{
    /// What a search takes when nobody is expected, also over a bad line.
    const float UsualSearch = 8;

    public override int Clients => 3;

    public override async Task Walk(Player[] players)
    {
        var (one, friend, stranger) = (players[0], players[1], players[2]);
        Player[] friends = [one, friend];
        friends.BecomeFriends();

        await one.Press("Play");
        await one.See("can still join");
        await friend.See("Press PLAY now");
        await one.Wait(4);
        await stranger.Press("Play");
        await one.Wait(3);
        await friend.Press("Play");
        await friends.Together(player => player.MeetMatch(UsualSearch));
        await stranger.MeetMatch(1);
        one.Expect(friends.All(player => CompanyOf(player) == 2), "the two friends to meet, and nobody else");
        await players.Together(player => player.QuitMatch());

        await one.Press("Play");
        await one.Press("Solo");
        await one.MeetMatch(seconds: 3);
        await one.QuitMatch();

        // The friend is not to be expected any more, until they play again.
        await one.Press("Play");
        await one.MeetMatch(UsualSearch);
        await one.QuitMatch();
        await friend.Press("Play");
        await friend.See("can still join");
        await friend.Press("Cancel");
        await one.Press("Play");
        await one.See("can still join");
        await one.Press("Cancel");
    }

    static int CompanyOf(Player player) => player.Machine.Client.Resolve<RelayClientWrapper>().PlayersInRoom.Count;
}
