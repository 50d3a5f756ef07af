using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.GameData.RelayConstants;

namespace Gorvash.Client;

/// <summary>An action that hears the relay's reports for as long as its state lasts.</summary>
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

    /// <summary>Wraps the callback of a call to the backend: an answer that comes after the state was left, or entered anew, is ignored.</summary>
    protected Action<T> WhileHere<T>(Action<T> callback)
    {
        var visit = _visit;
        return answer =>
        {
            if (visit == _visit) callback(answer);
        };
    }
}

/// <summary>What graphs call the reports of the relay.</summary>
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

    /// <summary>None for those that only actions listen to.</summary>
    public static string? NameOf(RelayReport report) => ByReport.GetValueOrDefault(report.GetType());
}
