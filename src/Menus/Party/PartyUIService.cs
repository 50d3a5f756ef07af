using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Creates the models of the lobby's podiums, on which the members of the party stand.</summary>
sealed class PartyUIService(
    PartyService party,
    PartyInvitationSystem invitations,
    FriendsService friends,
    FriendsRequestService requests,
    HeroProgressUIService progress,
    KnownNames names,
    UserModel user)
{
    /// <summary>
    /// Friends who are online and in no party. Members of this party are left out by name too, because the state of a friend who has just
    /// joined may be out of date.
    /// </summary>
    public IEnumerable<GorvashFriendModel> FreeFriends =>
        friends.GetFriends().Where(friend => friend is { IsConnected: true, IsInParty: false } && !party.IsUserInParty(friend.Nick));

    public bool ShouldLeavePartyButtonBeVisible => party is { IsLocalPlayerInParty: true, IsLocalPlayerReady: false };

    public PartySlotsControllerUIModel GetPartySlotsControllerModel()
    {
        var members = party.GetPlayersInParty();
        var own = members.FirstOrDefault(member => member.UserId == user.Id);
        var isLeader = own is { IsLeader: true };

        List<PartySlotUIModel> others = [.. members.Where(member => member != own).Select(member => FriendSlot(member, isLeader))];
        var mayInvite = others.Count == 0 || (isLeader && members.Count < RelayProtocol.MaxPlayers);
        if (mayInvite) others.Add(new(ePartySlotState.EMPTY) { FriendRequestBubble = GetFriendRequestBubble() });

        var local = new PartySlotUIModel(ePartySlotState.OCCUPIED_LOCAL, own?.NickName ?? user.Nick.Value)
        {
            IsLeader = isLeader && members.Count > 1,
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
            Name = names.Of(nick),
            SkinId = member.SelectedSkin,
            ProgressModel = member.SelectedCharacter is { } hero ? progress.GetModel(hero, level: 0, member.Elo) : null,
            IsInMatch = member is { IsPlaying: true, IsSilent: false },
            IsReady = member is { IsReady: true, IsSilent: false },
            IsSilent = member.IsSilent,
            IsLeader = member.IsLeader,
            HasSeasonPass = member.HasSeasonPass,
            SlotPopupModel = new PartySlotBubblePopupUIModel(nick, CanBeExpelled: isLeader, canBeAdded),
        };
    }

    FriendRequestBubbleUIModel GetFriendRequestBubble()
    {
        if (FreeFriends.FirstOrDefault(friend => friend.IsInMatch && invitations.IsInvitationAlreadySentTo(friend.Nick)) is { } guest)
            return new(eFriendRequestBubbleState.ONLINE, [NoteOn(guest, eOnlineNote.IsInvitedInMatch)]);

        // Whoever has accepted an invitation is on the way into the party for a moment, and then finds the friends on the podiums.
        var isOnTheWay = party is { CanGiveWay: false, IsLocalPlayerInParty: false };
        var isWaiting = isOnTheWay || invitations.Invitations is not [];
        var state = isWaiting ? eFriendRequestBubbleState.WAITING : eFriendRequestBubbleState.ONLINE;
        var notes = FreeFriends.Select(friend => NoteOn(friend, friend.IsInMatch ? eOnlineNote.IsInMatch : eOnlineNote.IsOnline));
        return new(state, [.. notes.OrderBy(friend => friend.Note)]);
    }

    OnlineNameData NoteOn(GorvashFriendModel friend, eOnlineNote note) => new(names.Of(friend.Nick), friend.HasSeasonPass, note);
}
