using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// The steps towards a match on which the room has agreed. Each is stored as soon as its event arrives, in whatever state this
/// client is. All clients receive the events in the same order, and so store the same, even while players come and go.
/// </summary>
public sealed class RoomAgreement(RelayClientWrapper relay) : IGameService, IRelayListener
{
    public GameFeature Feature => GameFeature.Multiplayer;

    public bool FillsWithBots { get; private set; }

    /// <summary>Players in the room when all had prepared the match, or null before that. Their ratings choose the stage.</summary>
    public IReadOnlyList<RelayPlayer>? ReadyPlayers { get; private set; }

    /// <summary>Players in the room when the match started, in the order of their seats. Null before that.</summary>
    public IReadOnlyList<RelayPlayer>? Seats { get; private set; }

    public bool HasFailedToStart { get; private set; }

    public void Initialize() => relay.AddCallbacks(this);

    public void Dispose() => relay.RemoveCallbacks(this);

    public void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinedRoom or RelayReport.LeftRoom or Disconnected)
        {
            FillsWithBots = false;
            ReadyPlayers = null;
            Seats = null;
            HasFailedToStart = false;
        }
        if (report is not RelayReport.EventRaised raised || Seats is not null) return;

        switch ((eRelayEventCode)raised.Code)
        {
            case eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS: FillsWithBots = true; break;
            case eRelayEventCode.ALL_PLAYERS_READY: ReadyPlayers ??= relay.PlayersInRoom; break;
            case eRelayEventCode.BATTLE_START: Seats = relay.PlayersInRoom; break;
            case eRelayEventCode.BATTLE_START_ERROR: HasFailedToStart = true; break;
        }
    }
}
