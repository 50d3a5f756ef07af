using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Who stands where in the lobby.
sealed class PartyUIService(
    PartyService party,
    PartyInvitationSystem invitations,
    FriendsService friends,
    FriendsRequestService requests,
    HeroProgressUIService progress,
    UserModel user)
{
    public bool ShouldLeavePartyButtonBeVisible => party is { IsLocalPlayerInParty: true, IsLocalPlayerReady: false };

    public PartySlotsControllerUIModel GetPartySlotsControllerModel()
    {
        var members = party.GetPlayersInParty();
        var own = members.FirstOrDefault(member => member.UserId == user.Id);
        var isLeader = own is { IsLeader: true };

        List<PartySlotUIModel> others = [.. members.Where(member => member != own).Select(member => FriendSlot(member, isLeader))];
        if (others is [] || (isLeader && members.Count < RelayProtocol.MaxPlayers))
            others.Add(new PartySlotUIModel(ePartySlotState.EMPTY) { FriendRequestBubble = GetFriendRequestBubble() });

        var local = new PartySlotUIModel(ePartySlotState.OCCUPIED_LOCAL, own?.NickName ?? user.Nick.Value)
        {
            IsLeader = isLeader,
            IsReady = own is { IsReady: true },
        };
        return new PartySlotsControllerUIModel(local, others);
    }

    PartySlotUIModel FriendSlot(PartyPlayerMemberModel member, bool isLeader)
    {
        var nick = member.NickName;
        var canBeAdded = !friends.IsFriend(nick) && !requests.InvitationAlreadySent(nick);
        return new PartySlotUIModel(ePartySlotState.OCCUPIED_FRIEND, nick)
        {
            SkinId = member.SelectedSkin,
            ProgressModel = progress.GetModel(member.SelectedCharacter ?? "", level: 0, member.Elo),
            IsInMatch = member.IsPlaying,
            IsReady = member.IsReady,
            Activity = member.IsReady || member.IsPlaying ? ePartyActivity.NONE : member.Activity,
            IsLeader = member.IsLeader,
            HasSeasonPass = member.HasSeasonPass,
            SlotPopupModel = new PartySlotBubblePopupUIModel(nick, CanBeExpelled: isLeader, canBeAdded),
        };
    }

    FriendRequestBubbleUIModel GetFriendRequestBubble() => new(
        invitations.Invitations is [] ? eFriendRequestBubbleState.ONLINE : eFriendRequestBubbleState.WAITING,
        [
            .. from friend in friends.GetFriends()
               where friend is { IsConnected: true, IsInParty: false } && !party.IsUserInParty(friend.Nick)
               select new OnlineNameData(UserNameUtils.GetName(friend.Nick), friend.HasSeasonPass),
        ]);
}
