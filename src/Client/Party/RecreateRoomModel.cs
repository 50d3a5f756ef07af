namespace Gorvash.Client;

/// The party as it was when all were ready, the local player included.
public sealed record RecreateRoomModel(string RoomName, bool IsLocalPlayerLeader, IReadOnlyList<PartyPlayerMemberModel> Players)
{
    public int ExpectedNumberOfPlayers => Players.Count;

    public IReadOnlyList<string> NickNames => [.. Players.Select(player => player.NickName)];

    public override string ToString() =>
        $"Recreate room {RoomName}. Is local player the leader? {IsLocalPlayerLeader}. Other players: {string.Join(", ", NickNames)}";
}
