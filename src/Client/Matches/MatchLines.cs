namespace Gorvash.Client;

/// <summary>State of the players' connections to a match. It isn't available in a match without a relay.</summary>
public interface IMatchLines
{
    /// <summary>The player's own line is silent but may come back, or it is back and the match is still catching up.</summary>
    bool IsReconnecting { get; }

    /// <summary>Returns the connection state of the player with this number in the match. Bots count as `Heard`.</summary>
    PlayerLine LineOf(int player);
}

public enum PlayerLine
{
    Heard,

    /// <summary>The line may come back. The hero stands still meanwhile.</summary>
    Silent,

    /// <summary>The player is out of the room.</summary>
    Gone,
}

/// <summary>Reads the state of the connections from the relay's reports.</summary>
public sealed class MatchLines(RelayClientWrapper relay, RoomAgreement agreement, SimulationRunner runner) : IMatchLines
{
    public bool IsReconnecting => relay.IsReconnecting || runner.IsCatchingUp;

    public PlayerLine LineOf(int player)
    {
        if (agreement.Seats is not { } seats || player >= seats.Count) return PlayerLine.Heard;

        // Asked in every picture, so without anything that allocates.
        var members = relay.PlayersInRoom;
        for (var i = 0; i < members.Count; i++)
            if (members[i].ActorNumber == seats[player].ActorNumber) return members[i].IsSilent ? PlayerLine.Silent : PlayerLine.Heard;
        return PlayerLine.Gone;
    }
}
