namespace Gorvash.Sim;

/// <summary>Waits for the heroes of all players, and gives up on those who are missing after five seconds.</summary>
public sealed class PlayerJoiningSystem : SystemBase, ISignalOnPlayerAssetDataReceived, ISignalOnPlayerDisconnected, ISignalOnPlayerDataSet
{
    public static readonly FP PLAYER_CONNECTION_TIMEOUT = 5;

    public override void Initialize(Frame frame)
    {
        var config = frame.RuntimeConfig;
        frame.Global.ExpectedPlayerCount =
            frame.PlayerCount + (config.GameModeSelected == eGameModeType.ONBOARDING ? config.BotsAmount : 0);
        frame.Global.StartGameTimeout = 0;
    }

    public override void Tick(Frame frame)
    {
        ref var global = ref frame.Global;

        // Bots join without the signal that triggers this check for players, so a match of only bots would wait for the time-out.
        if (global.CreatedBots == global.ExpectedPlayerCount) CheckAllPlayersReady(frame);
        if (global.AllPlayersReady) return;

        global.StartGameTimeout += frame.DeltaTime;
        if (global.StartGameTimeout <= PLAYER_CONNECTION_TIMEOUT) return;

        global.ExpectedPlayerCount = frame.RuntimeConfig.BotsAmount + CountReadyHeroes(frame);
        frame.LogInfo($"#Player Connection# PlayerJoiningSystem Timeout waiting for players. Setting expected player count "
            + $"to {global.ExpectedPlayerCount}, from the ones ready. (of total original {frame.PlayerCount})");
        CheckAllPlayersReady(frame);
    }

    public void OnPlayerAssetDataReceived(Frame frame, QStringUtf8_27 dataId, PlayerRef playerRef)
    {
        if (frame.Global.IsGameOver) return;

        CharacterCreatorHelper.CreateCharacterEntity(frame, dataId, playerRef);
        CheckAllPlayersReady(frame);
    }

    /// <summary>
    /// Removes the hero of a player who leaves before the start. That isn't a defeat, and the hero gets no place in the ranking.
    /// </summary>
    public void OnPlayerDisconnected(Frame frame, PlayerRef player)
    {
        if (frame.Global.AllPlayersReady) return;

        var hero = PlayerLink.HeroOf(frame, player);
        CharacterSpawnPointManager.Free(frame, hero);
        Character.Dispose(frame, hero);
        frame.Destroy(hero);

        frame.Global.ExpectedPlayerCount--;
        frame.LogInfo($"#Player Connection# PlayerJoiningSystem OnPlayerDisconnected: Disconnected {player}. "
            + $"Setting expected player count to {frame.Global.ExpectedPlayerCount} (of total original {frame.PlayerCount})");
        PlayerConnectionSystem.Forget(frame, player);
        CheckAllPlayersReady(frame);
    }

    public void OnPlayerDataSet(Frame frame, PlayerRef player) => frame.LogInfo($"#Player Connection# Received data for player {player}");

    static int CountReadyHeroes(Frame frame)
    {
        var count = 0;
        foreach (var hero in frame.With<PlayerLink>())
        {
            if (frame.Global.ReadySlots.Contains(frame.Get<PlayerLink>(hero).PlayerRef)) count++;
        }
        return count;
    }

    static void CheckAllPlayersReady(Frame frame)
    {
        var heroes = frame.Count<PlayerLink>();
        if (frame.Global.AllPlayersReady || heroes == 0 || heroes != frame.Global.ExpectedPlayerCount) return;

        frame.LogInfo($"#Player Connection# PlayerJoiningSystem All players ready! {heroes} (of total original {frame.PlayerCount})");
        frame.Signals.OnAllPlayerAssetDataReceived();
        frame.Global.AllPlayersReady = true;
    }
}

/// <summary>Raised once every expected player and bot has a hero.</summary>
public interface ISignalOnAllPlayerAssetDataReceived : ISignal
{
    void OnAllPlayerAssetDataReceived(Frame frame);
}
