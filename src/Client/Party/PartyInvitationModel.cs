namespace Gorvash.Client;

/// One invitation, sent or received. `IDMasterPlayer` and `Reciever` are unique names.
public sealed record PartyInvitationModel(string NickMasterPlayer, string IDMasterPlayer, string RoomName, string Reciever)
{
    /// In seconds. Each side counts for itself.
    public float InvitationLife { get; internal set; }
}
