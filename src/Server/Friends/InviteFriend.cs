namespace Gorvash.Server;

sealed class InviteFriend() : PlayerCommand(Wire.InviteFriend.Path)
{
    public override void Run(Call call, Player player)
    {
        if (call.Players.FindByNick(call.Parameters.OptionalText(Wire.InviteFriend.Nick)) is not { } other || other == player)
            throw new Refusal(ErrorCodes.FriendsInvalidUser, "no other player has that name");

        new Friendships(call).CheckRoom(player, other);
        var invitations = new Invitations(call);
        if (invitations.IsWaiting(player, other) || invitations.IsWaiting(other, player))
            throw new Refusal(ErrorCodes.FriendsUserAlreadyPending, "an invitation between the two is waiting");

        invitations.Send(player, other);
    }
}
