namespace Gorvash.Client;

/// <summary>How the players are connected to a match. A match without a relay has no such service.</summary>
public interface IMatchLines
{
    /// <summary>The player's own line is silent but may come back, or it is back and the match is still catching up.</summary>
    bool IsReconnecting { get; }

    /// <summary>By the player's number in the match. Bots are always there.</summary>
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

/// <summary>As the relay tells it.</summary>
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
