namespace Gorvash.Robot;

/// <summary>
/// A player who looks for a match stops responding: the game hangs while its connection stays open, the computer sleeps, or the line is
/// cut. Another player who is searching must not wait long, and a later one must not be matched with the missing player. That player must
/// find a match after coming back. If the line is only cut for a moment, the search may take only that much longer.
/// </summary>
sealed class GhostJourney() : Journey("ghost")
{
    /// <summary>Seconds that a search may take if all players respond, even over a bad line.</summary>
    const float UsualSearch = 8;

    /// <summary>Seconds that the game may need to notice that a player doesn't respond.</summary>
    const float Patience = 6;

    public override int Clients => 3;

    public override async Task Walk(Player[] players)
    {
        var (ghost, first, second) = (players[0], players[1], players[2]);
        Action<bool>[] hauntings =
        [
            isOn => ghost.Machine.IsHung = isOn,
            isOn => ghost.Machine.IsFrozen = isOn,
            isOn => ghost.Machine.Cable.IsCut = isOn,
        ];
        foreach (var haunt in hauntings)
        {
            await Search(ghost);
            haunt(true);
            await first.Press("Play");
            await first.MeetMatch(UsualSearch + Patience);
            await second.Press("Play");
            await second.MeetMatch(UsualSearch);
            await second.Wait(10);
            haunt(false);
            await ghost.MeetMatch(UsualSearch);
            await players.Together(player => player.QuitMatch());
        }

        const float Moment = 4;
        await Search(ghost);
        ghost.Machine.Cable.IsCut = true;
        ghost.Machine.World.Clock.After(TimeSpan.FromSeconds(Moment), () => ghost.Machine.Cable.IsCut = false);
        await first.Press("Play");
        await first.MeetMatch(UsualSearch + Moment);
        await ghost.MeetMatch(1);
        await players[..2].Together(player => player.QuitMatch());
    }

    static async Task Search(Player player)
    {
        await player.Press("Play");
        await player.See("1 of 4 players found");
        await player.Wait(1);
    }
}
