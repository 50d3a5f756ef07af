namespace Gorvash.Sim;

/// <summary>Counts the players who have connected, and those who have loaded the match.</summary>
public sealed class PlayerConnectionSystem : SignalSystem, ISignalOnPlayerConnected, ISignalOnPlayerReady, ISignalOnPlayerDisconnected
{
    public void OnPlayerConnected(Frame frame, PlayerRef player) => frame.Global.ConnectedPlayersNumber++;

    public void OnPlayerReady(Frame frame, int playerIndex)
    {
        if (frame.Global.ReadySlots.Add(playerIndex)) frame.Global.ReadyPlayersNumber++;
    }

    /// <summary>
    /// Counts a player who leaves after all heroes have joined as ready. `ExpectedPlayerCount`
    /// no longer changes then, so the start would otherwise wait for that player for ever.
    /// </summary>
    public void OnPlayerDisconnected(Frame frame, PlayerRef player)
    {
        if (frame.Global.HeroSlots.Contains(player)) OnPlayerReady(frame, player);
    }

    /// <summary>Takes back everything that was counted for a slot.</summary>
    public static void Forget(Frame frame, PlayerRef player)
    {
        ref var global = ref frame.Global;
        global.ConnectedPlayersNumber--;
        global.HeroSlots.Remove(player);
        if (global.ReadySlots.Remove(player)) global.ReadyPlayersNumber--;
    }
}

public interface ISignalOnPlayerReady : ISignal
{
    void OnPlayerReady(Frame frame, int playerIndex);
}

public interface ISignalCheckAllPlayersReady : ISignal
{
    void CheckAllPlayersReady(Frame frame);
}

/// <summary>Reports that a client has loaded the match.</summary>
public sealed class Game_PlayerReady : GatedCommand, IExecutableDeterministicCommand
{
    public int PlayerIndex;

    public override EntityRef? Hero => null;
    public override PlayerRef? Slot => PlayerIndex;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream) => stream.Serialize(ref PlayerIndex);

    public void Execute(Frame frame) => frame.Signals.OnPlayerReady(PlayerIndex);
}
