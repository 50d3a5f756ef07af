using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.GameData.RelayConstants;

namespace Gorvash.Client;

/// An action that hears the relay's reports for as long as its state lasts.
abstract class MultiplayerAction(RelayClientWrapper relay) : FsmStateAction, IRelayListener
{
    int _visit;

    protected RelayClientWrapper Relay => relay;

    public sealed override void OnEnter()
    {
        relay.AddCallbacks(this);
        Begin();
    }

    public sealed override void OnExit()
    {
        _visit++;
        relay.RemoveCallbacks(this);
    }

    public virtual void OnRelayReport(RelayReport report) { }

    protected abstract void Begin();

    /// A callback for a call to the backend, whose answer may come when the state is left, or even entered anew.
    protected Action<T> WhileHere<T>(Action<T> callback)
    {
        var visit = _visit;
        return answer =>
        {
            if (visit == _visit) callback(answer);
        };
    }
}

static class RelayEvents
{
    /// What a graph calls a report of the relay. None for those that only actions listen to.
    public static string? NameOf(RelayReport report) => report switch
    {
        Connected => RELAY_CONNECTED,
        Disconnected => RELAY_DISCONNECTED,
        RelayReport.ConnectedToMaster => RELAY_CONNECTED_MASTER,
        RelayReport.JoinedLobby => RELAY_JOINED_LOBBY,
        RelayReport.CreatedRoom => RELAY_CREATED_ROOM,
        RelayReport.CreateRoomFailed => RELAY_CREATED_ROOM_FAILED,
        RelayReport.JoinedRoom => RELAY_JOINED_ROOM,
        RelayReport.JoinRoomFailed => RELAY_JOIN_ROOM_FAILED,
        RelayReport.JoinRandomFailed => RELAY_JOIN_RANDOM_FAILED,
        RelayReport.LeftRoom => RELAY_LEFT_ROOM,
        RelayReport.PlayerEntered => RELAY_PLAYER_ENTERED_ROOM,
        RelayReport.PlayerLeft => RELAY_PLAYER_LEFT_ROOM,
        RelayReport.RoomPropertiesChanged => RELAY_ROOM_PROPERTIES_UPDATE,
        RelayReport.PlayerPropertiesChanged => RELAY_PLAYER_PROPERTIES_UPDATE,
        RelayReport.MasterSwitched => RELAY_MASTER_CLIENT_SWITCHED,
        _ => null,
    };
}
