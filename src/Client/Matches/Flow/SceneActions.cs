using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>
/// Sets the seed and the average rating, which choose the stage. The match's scene builds it, and the simulation uses its map.
/// </summary>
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
