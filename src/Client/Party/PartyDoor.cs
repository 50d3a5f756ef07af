using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>
/// The leader closes the room when all are ready, and that, not the last "ready", sends the party off: all hear of it in the
/// same order as of a late cancel or a newcomer, and a quick member can't get back into the old room.
/// The leader opens it again if the start is called off, and puts the invited on the relay's list of guests.
/// </summary>
sealed class PartyDoor(RelayClientWrapper relay, RoomAgreement agreement, PartyService party, PartyMultiplayerMachine match)
    : IRelayListener
{
    /// <summary>The leader has one request on its way at a time, so that no stale one opens the room behind the party's back.</summary>
    bool _isAsking;

    /// <summary>Somebody whose line is silent could not come along.</summary>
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
        // In the room of a match, newcomers have to wait until that has its seats.
        if (!party.IsSeated || !relay.IsMasterClient || (match.HasStarted && agreement.Seats is null)) return;

        while (party.GuestsToAdmit.TryDequeue(out var guest)) relay.Send(new RelayRequest.AdmitGuest(guest));
        if (relay.Room is { IsOpen: false } && !AreAllReady) Ask(isOpen: true);
    }

    void Ask(bool isOpen)
    {
        if (relay.IsMasterClient && !_isAsking) _isAsking = relay.Send(new RelayRequest.SetRoomOpen(isOpen));
    }
}
