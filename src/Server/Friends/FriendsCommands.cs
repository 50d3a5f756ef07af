namespace Gorvash.Server;

sealed class FriendsTable() : SharedTable(Wire.Tables.Friends)
{
    public override object Of(Call call, Player player) => new Friendships(call).ListOf(player);
}

sealed class RefreshFriends() : PlayerCommand(Wire.RefreshFriends.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player) => call.Reply.Include(Friendships.Tables);
}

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

sealed class AcceptFriend() : PlayerCommand(Wire.AcceptFriend.Path)
{
    public override void Run(Call call, Player player)
    {
        var friendships = new Friendships(call);
        var sender = new Invitations(call).Answer(player, call.Parameters.Text(Wire.AcceptFriend.MessageId));
        friendships.CheckRoom(player, sender);
        friendships.Add(player, sender);
        call.Reply.Include(Friendships.Tables);
    }
}

/// <summary>Turns an invitation down.</summary>
sealed class CancelFriend() : PlayerCommand(Wire.CancelFriend.Path)
{
    public override void Run(Call call, Player player)
    {
        new Invitations(call).Answer(player, call.Parameters.Text(Wire.CancelFriend.MessageId));
        call.Reply.Include(Friendships.Tables);
    }
}

/// <summary>Ends friendships for both sides. Somebody who is no friend is passed over: they may just have ended it themselves.</summary>
sealed class DeleteFriends() : PlayerCommand(Wire.DeleteFriends.Path)
{
    public override void Run(Call call, Player player)
    {
        var friendships = new Friendships(call);
        foreach (var nick in call.Parameters.Texts(Wire.DeleteFriends.Nicks))
            if (call.Players.FindByNick(nick) is { } other) friendships.Remove(player, other);
        call.Reply.Include(Friendships.Tables);
    }
}
