using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>A snapshot of one party member. Hero and skin are null until the member's client has sent them.</summary>
public sealed record PartyPlayerMemberModel(string NickName, string UserId)
{
    public string? SelectedCharacter { get; init; }
    public string? SelectedSkin { get; init; }
    public int Elo { get; init; }
    public bool IsReady { get; init; }
    public bool IsLeader { get; init; }
    public bool IsPlaying { get; init; }

    /// <summary>True while the member's connection is interrupted, but may come back. The party starts no match meanwhile.</summary>
    public bool IsSilent { get; init; }
    public bool HasSeasonPass { get; init; }
}

public sealed class PartyPlayerMemberModelsRepository(RelayClientWrapper relay, MultiplayerClientService client, FriendsService friends)
{
    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<PartyPlayerMemberModel> GetModels() => [.. relay.PlayersInRoom.Select(GetPlayerModel)];

    PartyPlayerMemberModel GetPlayerModel(RelayPlayer player)
    {
        var properties = PlayerCustomPropertiesModel.GetPlayerCustomProperties(player);
        return new PartyPlayerMemberModel(player.NickName, player.UserId)
        {
            SelectedCharacter = properties.SelectedCharacter,
            SelectedSkin = properties.SelectedSkin,
            Elo = properties.Elo,
            IsReady = properties.IsReady,
            IsLeader = player.ActorNumber == relay.Room!.MasterNumber,
            IsPlaying = properties.IsPlaying,
            IsSilent = player.IsSilent,
            HasSeasonPass = player.UserId == client.GetClientId()
                ? client.HasSeasonPass
                : friends.GetFriend(player.NickName) is { HasSeasonPass: true },
        };
    }
}

/// <summary>The party as it was when all were ready, the local player included.</summary>
public sealed record RecreateRoomModel(string RoomName, bool IsLocalPlayerLeader, IReadOnlyList<PartyPlayerMemberModel> Players)
{
    public int ExpectedNumberOfPlayers => Players.Count;

    /// <summary>Unique name of a member who has closed their game since then, or null.</summary>
    public string? Deserter { get; init; }

    public IReadOnlyList<string> NickNames => [.. Players.Select(player => player.NickName)];

    public override string ToString() =>
        $"Recreate room {RoomName}. Is local player the leader? {IsLocalPlayerLeader}. Other players: {string.Join(", ", NickNames)}";
}
