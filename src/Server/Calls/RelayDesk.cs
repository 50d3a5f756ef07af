namespace Gorvash.Server;

/// All that the backend's commands have to do with the relay, which runs on a thread of its own.
sealed class RelayDesk(Tickets tickets, RoomLedger rooms, ChatArchive chat)
{
    public Tickets Tickets => tickets;

    public RoomLedger Rooms => rooms;

    public ChatArchive Chat => chat;

    /// The UDP port that clients are sent to. The host is the one by which they reached the backend.
    public int Port { get; set; }
}
