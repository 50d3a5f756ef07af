using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.GameData.RelayConstants;

namespace Gorvash.Client;

/// <summary>Base of actions that receive the relay's reports while their state is active.</summary>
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

    /// <summary>
    /// Wraps a callback for the backend's answer. An answer that comes after the state was left, or entered again, is ignored.
    /// </summary>
    protected Action<T> WhileHere<T>(Action<T> callback)
    {
        var visit = _visit;
        return answer =>
        {
            if (visit == _visit) callback(answer);
        };
    }
}

/// <summary>Names the events that the relay's reports cause in the graphs.</summary>
static class RelayEvents
{
    static readonly Dictionary<Type, string> ByReport = new()
    {
        [typeof(Connected)] = RELAY_CONNECTED,
        [typeof(Disconnected)] = RELAY_DISCONNECTED,
        [typeof(RelayReport.ConnectedToMaster)] = RELAY_CONNECTED_MASTER,
        [typeof(RelayReport.JoinedLobby)] = RELAY_JOINED_LOBBY,
        [typeof(RelayReport.CreatedRoom)] = RELAY_CREATED_ROOM,
        [typeof(RelayReport.CreateRoomFailed)] = RELAY_CREATED_ROOM_FAILED,
        [typeof(RelayReport.JoinedRoom)] = RELAY_JOINED_ROOM,
        [typeof(RelayReport.JoinRoomFailed)] = RELAY_JOIN_ROOM_FAILED,
        [typeof(RelayReport.JoinRandomFailed)] = RELAY_JOIN_RANDOM_FAILED,
        [typeof(RelayReport.LeftRoom)] = RELAY_LEFT_ROOM,
        [typeof(RelayReport.PlayerEntered)] = RELAY_PLAYER_ENTERED_ROOM,
        [typeof(RelayReport.PlayerLeft)] = RELAY_PLAYER_LEFT_ROOM,
        [typeof(RelayReport.RoomPropertiesChanged)] = RELAY_ROOM_PROPERTIES_UPDATE,
        [typeof(RelayReport.PlayerPropertiesChanged)] = RELAY_PLAYER_PROPERTIES_UPDATE,
        [typeof(RelayReport.MasterSwitched)] = RELAY_MASTER_CLIENT_SWITCHED,
    };

    public static IReadOnlyCollection<string> All => ByReport.Values;

    /// <summary>Returns null for a report that causes no event in the graphs.</summary>
    public static string? NameOf(RelayReport report) => ByReport.GetValueOrDefault(report.GetType());
}
