using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>Notes what the stage is chosen by. The match's scene builds it from that, and the simulation takes its map.</summary>
sealed class LoadStageAction(MatchRoom room, RoomAgreement agreement, MultiplayerClientService client, RemoteMatchService matches)
    : FsmStateAction
{
    public override void OnEnter()
    {
        room.Seed = matches.GetSeed();
        room.AverageElo = agreement.ReadyPlayers is { } players
            ? (int)(players.Sum(player => (long)PlayerCustomPropertiesModel.GetPlayerCustomProperties(player).Elo) / players.Count)
            : client.GetClientMatchmakingRating();
        Finish();
    }
}

sealed class EnterGameplayScene(IGameplaySceneLoader scenes) : FsmStateAction
{
    public bool WaitForSceneLoad { get; set; } = true;

    public override void OnEnter()
    {
        scenes.LoadGameplayScene();
        if (!WaitForSceneLoad) Finish();
    }

    public override void OnUpdate()
    {
        if (scenes.IsGameplaySceneLoaded) Finish();
    }
}
