namespace Gorvash.Robot;

/// <summary>
/// Somebody looks for a match whose game hangs behind a line that lives, whose computer sleeps, or whose line is dead. Nobody waits long for
/// them, nobody else is led to them, and they find a match once they are back. A line that drops for a moment costs no more than that moment.
/// </summary>
sealed class GhostJourney() : Journey("ghost")
{
    /// <summary>What a search takes among the living, also over a bad line.</summary>
    const float UsualSearch = 8;

    /// <summary>What it may take to notice that somebody isn't there.</summary>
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
