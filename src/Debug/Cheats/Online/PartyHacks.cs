/*
 * Turns the party, invitation and relay calls into buttons. CustomRoomName and UserID are the only
 * inputs, shared by the methods that need a room or another player, and the remaining buttons act
 * on the current party or connection.
 */
using Gorvash.Client;

namespace Gorvash.Workshop;

/// Drives the party by hand, past the lobby's rules.
sealed class PartyHacks(PartyService party, PartyInvitationSystem invitations, PartyNameGenerationService names, RelayClient relay)
    : ICheats
{
    public string CustomRoomName { get; set; } = "Prueba";

    /// The unique name of the other player.
    public string UserID { get; set; } = "";

    public void CreateParty() => party.CreateParty(CustomRoomName);

    /// <summary>
    /// The generated name isn't stored in CustomRoomName, so EnterParty and SendInvitation go on
    /// using the typed one.
    /// </summary>
    public void CreatePartyWithGeneratedName() => party.CreateParty(names.Generate());

    public void EnterParty() => party.EnterParty(CustomRoomName);

    public void LeaveParty() => party.LeaveParty();

    public void RecreateRoomToStartBattle() => party.BeginRoomRecreationProcess();

    /// <summary>
    /// A button passes no arguments, hence a method for each value of the flag.
    /// </summary>
    public void SetIsReadyTrue() => party.SetLocalPlayerIsReady(true);

    public void SetIsReadyFalse() => party.SetLocalPlayerIsReady(false);

    public void SetIsPlayingTrue() => party.SetLocalPlayerIsPlaying(true);

    public void SetIsPlayingFalse() => party.SetLocalPlayerIsPlaying(false);

    public void PrintPlayersInRoom()
    {
        var members = party.GetPlayersInParty();
        Log.Info($" ---- PrintPlayersInRoom: Number of players {members.Count} ");
        foreach (var member in members)
        {
            Log.Info($" ---- PrintPlayersInRoom:    - {member.NickName} [Master? {member.IsLeader}, Ready? {member.IsReady}] "
                + $"ELO: {member.Elo}, {member.SelectedCharacter}, {member.SelectedSkin}, "
                + $"Is playing? {member.IsPlaying} ({member.UserId})");
        }
    }

    /// <summary>
    /// Disconnects for real, giving Lost as the cause, so the reaction to a dropped connection can
    /// be tried.
    /// </summary>
    public void ForceDisconnectError() => relay.Disconnect(DisconnectCause.Lost);

    public void SendInvitation() => invitations.SendInvitation(UserID, CustomRoomName);

    /// <summary>
    /// Answers an invitation by the other player's id; the room's name isn't needed.
    /// </summary>
    public void AcceptInvitationController() => invitations.Accept(UserID);

    public void DeclineInvitationController() => invitations.Decline(UserID);

    public void TryToExpelPlayer() => party.ExpelPlayer(UserID);
}
