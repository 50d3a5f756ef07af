using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>
/// Closes the party's room when all members are ready, and opens it again if the start is called off. Only the leader's client does
/// this. The closing, and not the last "ready", starts the match: all clients receive it in the same order as a late cancel or a new
/// member, and nobody can get back into the old room. Invited players are also put on the relay's guest list here.
/// </summary>
sealed class PartyDoor(RelayClientWrapper relay, RoomAgreement agreement, PartyService party, PartyMultiplayerMachine match)
    : IRelayListener
{
    /// <summary>True while a request is unanswered. Only one is sent at a time, so that no outdated one opens the room again.</summary>
    bool _isAsking;

    /// <summary>True if there are at least two members, all ready and connected, so that all can follow into the next room.</summary>
    bool AreAllReady => relay.PlayersInRoom.Count > 1
        && relay.PlayersInRoom.All(player => !player.IsSilent && PlayerCustomPropertiesModel.GetPlayerCustomProperties(player).IsReady);

    public void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.RoomPropertiesChanged or RelayReport.JoinedRoom) _isAsking = false;
        if (!party.IsSeated || !AreAllReady) return;

        if (report is RelayReport.RoomPropertiesChanged { IsOpen: false }) party.BeginRoomRecreationProcess();
        else Ask(isOpen: false);
    }

    public void Tick()
    {
        // While a match is being prepared, new members must wait until its seats are assigned.
        if (!party.IsSeated || !relay.IsMasterClient || (match.HasStarted && agreement.Seats is null)) return;

        while (party.GuestsToAdmit.TryDequeue(out var guest)) relay.Send(new RelayRequest.AdmitGuest(guest));
        if (relay.Room is { IsOpen: false } && !AreAllReady) Ask(isOpen: true);
    }

    void Ask(bool isOpen)
    {
        if (relay.IsMasterClient && !_isAsking) _isAsking = relay.Send(new RelayRequest.SetRoomOpen(isOpen));
    }
}
