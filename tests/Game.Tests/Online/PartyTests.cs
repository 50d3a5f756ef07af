using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Menus;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Online;

/// <summary>Three friends form parties, and things go wrong. The robot's journey "party" tests the case in which nothing does.</summary>
[Collection(nameof(Table))]
public sealed class PartyTests : IDisposable
{
    const string Lobby = "MainMenu", Popup = "GenericPopupMenu", Request = "PartyRequestMenu";

    const float UsualStep = .02f, HurriedStep = .1f;

    static readonly string[] Steps =
        ["LeavingToRecreate", "LeavingToRejoin", "Recreating", "Rejoining", "Gathering", "Preparing", "Loading", "Playing"];

    readonly Table _table = new() { SlowStep = UsualStep };
    readonly Table.Player _ann, _bob, _cat;
    readonly Table.Player[] _all;

    public PartyTests()
    {
        _all = [_ann = _table.Join("ann"), _bob = _table.Join("bob"), _cat = _table.Join("cat")];
        Befriend(_ann, _bob);
        Befriend(_ann, _cat);
    }

    public void Dispose() => _table.Dispose();

    [Fact]
    public void Whoever_is_lost_at_whichever_step_all_can_go_on_and_meet_again()
    {
        (string Step, bool IsLeader)[] losses =
        [
            ("LeavingToRecreate", true), ("Recreating", true), ("LeavingToRejoin", false), ("Gathering", true),
            ("Preparing", true), ("Preparing", false), ("Playing", true),
        ];
        foreach (var (step, isLeader) in losses)
        {
            Gather(_bob, _cat);
            var lost = isLeader ? _ann : _bob;
            foreach (var player in _all) player.Party.SetLocalPlayerIsReady(true);

            // The match goes on without the lost player if everybody has seen all others gather.
            var isMatchOn = step is "Preparing" or "Playing";
            Until(() => HasReached(lost, step) && (!isMatchOn || _all.All(player => HasReached(player, "Preparing"))));
            lost.Relay.Disconnect(DisconnectCause.Lost);

            // If no match can begin any more, the players only wait for timeouts, so the clock can run faster.
            if (!isMatchOn) _table.SlowStep = HurriedStep;
            UntilTold(lost, isSpared: player => player.Tick > 0 && player.Screen is null);
            if (isMatchOn) Assert.True(_cat.Runner.Game.Verified.Count<PlayerLink>() is 2 or 3, step);

            _table.SlowStep = HurriedStep;
            foreach (var player in _all) player.Relay.Disconnect(DisconnectCause.Lost);
            UntilTold(lost);
            Until(() => !_all.Any(player => player.Runner.IsSimRunning));
            BackToLobbies();
            Part();
            _table.SlowStep = UsualStep;
        }

        Gather(_bob, _cat);
        foreach (var player in _all) player.Relay.Disconnect(DisconnectCause.Lost);
        Until(() => _all.All(player => player.Party.PlayersInRoomAmount == 3));
        AssertNoErrors();

        // A step can be over within one picture.
        static bool HasReached(Table.Player player, string step) => Array.IndexOf(Steps, player.PartyState) >= Array.IndexOf(Steps, step);
    }

    [Fact]
    public void A_late_cancel_calls_the_start_off_and_a_latecomer_gets_in_only_once_the_match_runs()
    {
        Gather(_bob);
        Invite(_ann, _cat);
        _ann.Party.SetLocalPlayerIsReady(true);
        Until(() => _bob.Party.GetPlayersInParty()[0].IsReady);
        _bob.Party.SetLocalPlayerIsReady(true);
        _bob.Party.SetLocalPlayerIsReady(false);
        Until(() => !_bob.Relay.Room!.IsOpen);
        Until(() => _bob.Relay.Room!.IsOpen);
        Assert.Equal([Lobby, Lobby], [_ann.Screen!, _bob.Screen!]);

        _bob.Party.SetLocalPlayerIsReady(true);
        Until(() => _ann.PartyState == "Preparing");
        var name = _ann.Party.CurrentRoomName!;
        Until(() => _ann.Tick > 0);
        _cat.Invitations.Accept(_ann.Nick);
        Until(() => _cat.Party.IsAnyMemberPlaying);
        Assert.Equal(2, _ann.Runner.Game.Verified.Count<PlayerLink>());

        // Bob loses the connection while he reports the match. His result must count, and the two others must be in the match's room.
        Until(() => _bob.PartyState == "Reporting");
        _bob.Relay.Disconnect(DisconnectCause.Lost);
        Table.Player[] others = [_ann, _cat];
        Until(() => _bob.PartyState == "Idle" && others.All(player => player is { PartyState: "InRoom", Party.IsAnyMemberPlaying: false }));
        Assert.All([_ann, _bob], player => Assert.NotNull(player.Matches.LastMatchResult));
        Assert.All(others, player => Assert.Equal((name, 2), (player.Party.CurrentRoomName, player.Party.PlayersInRoomAmount)));
        Assert.False(_bob.Party.IsEngaged || _bob.Runner.IsSimRunning);

        Invite(_ann, _bob);
        _bob.Invitations.Accept(_ann.Nick);
        Until(() => _bob.Party.PlayersInRoomAmount == 3);
        AssertNoErrors();
    }

    [Fact]
    public void Invitations_that_cross_expire_or_come_from_a_stranger_leave_nobody_waiting()
    {
        Until(() => _ann.Invite.CanInvite(_bob.Nick) && _bob.Invite.CanInvite(_ann.Nick));
        _ann.Invite.SendInvitation(_bob.Nick);
        _bob.Invite.SendInvitation(_ann.Nick);
        MeetAndPart();

        // Bob answers an invitation with one of his own.
        Invite(_ann, _bob);
        _bob.Invite.SendInvitation(_ann.Nick);
        MeetAndPart();

        // An invitation is lost, and its sender, who takes the other one for being in a match, still waits for an answer when that one
        // invites them.
        foreach (var (first, second) in new[] { (_ann, _bob), (_bob, _ann) })
        {
            Invite(first, second);
            second.Invitations.RemoveInvitationByMaster(first.Nick);
            first.Client.Resolve<FriendsService>().GetFriend(second.Nick)!.State = eFriendState.PLAYING;
            first.Invitations.Tick(5);
            Until(() => second.Invite.CanInvite(first.Nick));
            second.Invite.SendInvitation(first.Nick);
            Until(() =>
            {
                first.Invite.Accept(second.Nick);
                return first.Party.PlayersInRoomAmount == 2;
            });
            MeetAndPart();
        }

        // An invitation without an answer must expire for both players, and close its popup.
        Invite(_ann, _bob);
        Until(() => _bob.Screen == Request);
        foreach (var player in _all) player.Invitations.Tick(PartyInvitationSystem.INVITATION_LIFETIME);
        Until(() => _bob.Screen == Lobby && _ann.Invite.CanInvite(_bob.Nick));

        // The party is closed just when the invitation is accepted.
        Invite(_ann, _bob);
        _ann.Party.LeaveParty();
        _bob.Invitations.Accept(_ann.Nick);
        Until(() => Shows(_bob, "No way in"));
        Assert.False(_bob.Party.IsEngaged);

        var heard = _cat.Client.Log.Lines.Count();
        _cat.Invitations.SendInvitation(_bob.Nick, "den");
        Until(() => _cat.Client.Log.Lines.Skip(heard).Any(line => line.Contains("PARTY_DECLINED")));
        Assert.Empty(_bob.Invitations.Invitations);

        // A player who waits alone in a room accepts a friend's invitation. The player's own invitation must then be taken back.
        BackToLobbies();
        Invite(_ann, _cat);
        Invite(_bob, _ann);
        _ann.Invitations.Accept(_bob.Nick);
        Until(() => _bob.Party.PlayersInRoomAmount == 2 && _cat.Invitations.Invitations is []);
        AssertNoErrors();

        void MeetAndPart()
        {
            Until(() => _all[..2].All(player => player.Invitations.Invitations is [] && player.Party.PlayersInRoomAmount == 2));
            foreach (var player in _all[..2]) player.Party.LeaveParty();
            Until(() => !_ann.Party.IsEngaged && !_bob.Party.IsEngaged && _all.All(player => player.Screen == Lobby));
        }
    }

    /// <summary>Otherwise, two friends who each gather a party would wait for each other until the first invitation expires.</summary>
    [Fact]
    public void Whoever_invites_somebody_else_instead_of_answering_a_friend_can_invite_that_friend_next()
    {
        Invite(_bob, _ann);
        Invite(_ann, _cat);
        Invite(_ann, _bob);
        _bob.Invitations.Accept(_ann.Nick);
        Until(() => _ann.Party.PlayersInRoomAmount == 2);
        AssertNoErrors();
    }

    /// <summary>Friends ask each other only every few seconds who is in a match, and nobody joins somebody who is.</summary>
    [Fact]
    public void Whoever_cancels_a_search_and_invites_a_friend_can_be_joined_at_once()
    {
        var friends = _bob.Client.Resolve<FriendsService>();
        Until(() => _ann.Invite.CanInvite(_bob.Nick));
        _ann.Machine.StartMultiplayer();
        friends.RefreshFriendsOnlineState();
        Until(() => friends.GetFriend(_ann.Nick) is { IsInMatch: true });
        _ann.Machine.CancelMatchmaking();
        Until(() => _ann.Screen == Lobby);
        _ann.Invite.SendInvitation(_bob.Nick);
        Until(() => _bob.Invitations.GetInvitation(_ann.Nick) is not null);
        Assert.False(friends.GetFriend(_ann.Nick)!.IsInMatch);

        _bob.Invite.Accept(_ann.Nick);

        Until(() => _ann.Party.PlayersInRoomAmount == 2);
        AssertNoErrors();
    }

    /// <summary>Bob's game still takes Ann for being in a match, so that "Join" invites her instead, and her invitation is gone.</summary>
    [Fact]
    public void Whoever_invites_a_friend_back_but_finds_others_in_the_party_can_be_invited_again_at_once()
    {
        Invite(_ann, _bob);
        _ann.Invitations.Tick(5);
        Invite(_ann, _cat);
        _cat.Invite.Accept(_ann.Nick);
        Until(() => _ann.Party.PlayersInRoomAmount == 2);
        _bob.Client.Resolve<FriendsService>().GetFriend(_ann.Nick)!.State = eFriendState.PLAYING;

        _bob.Invite.Accept(_ann.Nick);
        var since = _table.Seconds;
        Until(() => _ann.Invite.CanInvite(_bob.Nick));
        Assert.InRange(_table.Seconds - since, 0, 10);

        Invite(_ann, _bob);
        _bob.Invite.Accept(_ann.Nick);
        Until(() => _ann.Party.PlayersInRoomAmount == 3);
        AssertNoErrors();
    }

    [Fact]
    public void Whoever_cancels_a_search_can_be_joined_at_once_by_friends_invited_before()
    {
        var friends = _bob.Client.Resolve<FriendsService>();
        Invite(_ann, _bob);

        // The next regular question is then seconds away.
        friends.RefreshFriendsOnlineState();
        var asked = _table.Seconds;
        Until(() => _table.Seconds > asked + .5);
        InLobby<MainMenuUIService>(_ann).PlayGame();
        Until(() => friends.GetFriend(_ann.Nick) is { IsInMatch: true });
        _ann.Machine.CancelMatchmaking();
        Until(() => _ann.Screen == Lobby);
        Until(() => friends.GetFriend(_ann.Nick) is { IsInMatch: false });
        Assert.InRange(_table.Seconds - asked, 0, 4.5);

        Invite(_ann, _cat);
        _bob.Invite.Accept(_ann.Nick);
        _cat.Invite.Accept(_ann.Nick);

        Until(() => _ann.Party.PlayersInRoomAmount == 3);
        AssertNoErrors();
    }

    /// <summary>A friend who has accepted needs a moment to get in, on a slow line half a second.</summary>
    [Fact]
    public void Whoever_has_accepted_an_invitation_does_not_look_free_until_they_are_in_the_party()
    {
        Invite(_ann, _bob);
        var (seen, seenByBob) = (WatchPodiums(_ann), WatchPodiums(_bob));
        _bob.Invitations.Accept(_ann.Nick);
        Until(() => seen is [.., [{ State: ePartySlotState.OCCUPIED_FRIEND }, ..]]);

        Assert.All(seen, podiums => Assert.Equal(
            podiums[0].State == ePartySlotState.EMPTY ? eFriendRequestBubbleState.WAITING : eFriendRequestBubbleState.ONLINE,
            podiums[^1].FriendRequestBubble!.State));

        // Bob must not read on Ann's podium that others are free.
        var empty = seenByBob.FindAll(podiums => podiums[0].State == ePartySlotState.EMPTY);
        Assert.NotEmpty(empty);
        Assert.All(empty, podiums => Assert.Equal(eFriendRequestBubbleState.WAITING, podiums[0].FriendRequestBubble!.State));

        // Cat says yes, but doesn't come.
        Invite(_ann, _cat);
        _cat.Invitations.Accept(_ann.Nick);
        _cat.Relay.Disconnect(DisconnectCause.Lost);
        var since = _table.Seconds;
        Until(() => _ann.Invite.CanInvite(_cat.Nick));
        Assert.Equal(2, _ann.Party.PlayersInRoomAmount);
        Assert.InRange(_table.Seconds - since, 0, 10);
        AssertNoErrors();
    }

    [Fact]
    public void Whoever_has_accepted_an_invitation_but_did_not_get_in_can_invite_that_friend()
    {
        Invite(_ann, _bob);
        _bob.Invitations.Accept(_ann.Nick);
        _bob.Relay.Disconnect(DisconnectCause.Lost);
        Until(() => _bob.Invite.CanInvite(_ann.Nick));

        _bob.Invite.SendInvitation(_ann.Nick);
        Until(() => _ann.Invitations.GetInvitation(_bob.Nick) is not null || !_bob.Invitations.IsInvitationAlreadySentTo(_ann.Nick));
        Assert.NotNull(_ann.Invitations.GetInvitation(_bob.Nick));
    }

    [Fact]
    public void Whoever_joins_a_party_is_shown_without_a_league_until_their_hero_is_known()
    {
        Invite(_ann, _bob);
        var seen = WatchPodiums(_ann);
        _bob.Invitations.Accept(_ann.Nick);
        Until(() => seen is [.., [{ SkinId: not null }, ..]]);

        Assert.Contains(seen, podiums => podiums[0] is { State: ePartySlotState.OCCUPIED_FRIEND, SkinId: null });
        Assert.All(seen, podiums => Assert.Equal(podiums[0].SkinId is null, podiums[0].ProgressModel is null));
    }

    /// <summary>The friend's game still shows the invitation, and "Join" would lead nowhere.</summary>
    [Fact]
    public void An_invitation_to_a_full_party_is_withdrawn_even_from_a_friend_who_was_offline_when_it_filled()
    {
        var (dan, eve) = (_table.Join("dan"), _table.Join("eve"));
        Befriend(_ann, dan);
        Befriend(_ann, eve);
        Invite(_ann, eve);
        Until(() =>
        {
            eve.Client.Resolve<ChatService>().Disconnect();
            return !_ann.Invitations.IsInvitationAlreadySentTo(eve.Nick);
        });
        Assert.NotNull(eve.Invitations.GetInvitation(_ann.Nick));

        Gather(_bob, _cat, dan);

        // Soon, and not only when the invitation expires.
        var filled = _table.Seconds;
        Until(() => eve.Invitations.Invitations is []);
        Assert.InRange(_table.Seconds - filled, 0, 60);
    }

    /// <summary>The party of somebody who waits for their first guest ends with a restart.</summary>
    [Fact]
    public void An_invitation_ends_when_its_sender_has_restarted()
    {
        Invite(_ann, _bob);
        _ann.Client.Game.RestartManager.Restart();
        Until(() => _ann.Screen is null);
        Until(() => _ann.Screen == Lobby);

        var returned = _table.Seconds;
        Until(() => _bob.Invitations.Invitations is [] || _table.Seconds > returned + 60);
        Assert.Empty(_bob.Invitations.Invitations);
        AssertNoErrors();
    }

    /// <summary>The game tries to return to its party every few seconds, and needs the connection for each try.</summary>
    [Fact]
    public void Whoever_is_on_the_way_back_into_a_party_that_is_gone_can_be_invited_to_another()
    {
        Gather(_bob);
        _ann.Party.LeaveParty();
        Until(() => !_ann.Party.IsEngaged && _bob.Party.PlayersInRoomAmount == 1);
        _bob.Relay.Disconnect(DisconnectCause.Lost);
        Until(() => Shows(_bob, "You have lost touch"));
        Invite(_ann, _bob);

        Until(() => _bob.PartyState == "Returning");
        _bob.Invitations.Accept(_ann.Nick);

        Until(() => _ann.Party.PlayersInRoomAmount == 2);
        AssertNoErrors();
    }

    [Fact]
    public void Whoever_comes_back_to_an_empty_party_waits_for_a_minute_and_then_gives_it_up()
    {
        Gather(_bob);
        foreach (var player in _all[..2]) player.Relay.Disconnect(DisconnectCause.Lost);
        _table.Kill(_ann);
        _table.SlowStep = HurriedStep;
        Until(() => _bob.PartyState == "Returned");
        var begin = _table.Seconds;

        Until(() => !_bob.Party.IsEngaged);
        Assert.InRange(_table.Seconds - begin, 60, 62);
        Assert.False(_bob.Client.Resolve<PartyReturn>().IsLookingForParty);
        Assert.Empty(_bob.Client.Log.Errors);
    }

    /// <summary>While the game looks for a party, it can't show any tutorials.</summary>
    [Fact]
    public void Whoever_quits_the_game_in_a_party_does_not_look_for_it_later()
    {
        Gather(_bob);
        _table.Kill(_bob);

        var returned = _table.Join("bob");

        Assert.False(returned.Client.Resolve<PartyReturn>().IsLookingForParty);
    }

    [Fact]
    public void Only_the_leader_expels_only_phrases_are_shown_and_a_party_can_follow_a_restart_of_the_server()
    {
        Gather(_bob, _cat);
        var (chat, channel) = (_bob.Client.Resolve<ChatService>(), _bob.Party.GetPartyQuickChatChannel()!);
        Until(() => chat.GetConnectedUsersAmount(channel) == 3);
        _bob.Relay.Send(new RelayRequest.RaiseEvent(180, ReceiverGroup.Others, _cat.Nick));
        chat.PublishMessage("UI_QUICK_HELLO", channel);
        chat.PublishMessage("UI_PARTY_LOST_TITLE", channel);
        Until(() => _ann.Client.Resolve<ChatService>().GetChannelMessages(channel).Count == 2 && Shows(_ann, "Hello!"));
        Assert.Equal(3, _cat.Party.PlayersInRoomAmount);

        // Only messages of other players count as unread, and ready-made phrases never do.
        var talk = _bob.Party.GetPartyChatChannel()!;
        chat.PublishMessage("Anybody there?", talk);
        Until(() => _all.All(player => player.Client.Resolve<ChatService>().GetLastMessage(talk) is not null));
        Assert.Equal([1, 0, 1], _all.Select(player => ChatOf(player).GetUnreadMessagesAmount(talk)));

        // While a player reads the region's chat, the party's messages stay unread. That must be so too if the game is restarted and gets
        // them again.
        chat.PublishMessage("Hello, all");
        Until(() => _ann.Client.Resolve<ChatService>().GetLastMessage() is not null);
        ChatOf(_ann).OpenChannel = ChatProtocol.RegionChannel;
        var said = _ann.Client.Resolve<ChatService>().GetChannelMessages(talk);
        _ann.Client.Resolve<IMessageBus>().Notify(new ChatMessageReceivedEvent(talk, [.. said], AreHistory: true));
        Assert.Equal(2, ChatOf(_ann).GetUnreadMessagesAmount(talk));

        // A match begins while the player reads the chat.
        InLobby<ChatMenuController>(_cat).ShowWhenPossible(() => InLobby<LoadingScreenMenuController>(_cat).ShowMenu());
        Until(() => _cat.Screen == "LoadingScreenMenu" && ChatOf(_cat).OpenChannel is null);
        Assert.Equal(0, ChatOf(_cat).GetUnreadMessagesAmount(talk));
        chat.PublishMessage("Good luck!", talk);
        Until(() => _cat.Client.Resolve<ChatService>().GetChannelMessages(talk).Count == 2);
        Assert.Equal(1, ChatOf(_cat).GetUnreadMessagesAmount(talk));
        InLobby<LoadingScreenMenuController>(_cat).HideWhenPossible();

        _ann.Party.ExpelPlayer(_cat.Nick);
        Until(() => Shows(_cat, "Out of the party") && _ann.Party.PlayersInRoomAmount == 2);
        BackToLobbies();
        _cat.Party.EnterParty(_ann.Party.CurrentRoomName!);
        Until(() => Shows(_cat, "No way in"));

        _table.Server.Stop();
        Until(() => Shows(_ann, "The host has gone") && Shows(_bob, "The host has gone"));
        _table.Server.Start();
        BackToLobbies();
        Gather(_bob);

        // A player who has left a party plays with bots again.
        _ann.Party.LeaveParty();
        Until(() => !_ann.Party.IsEngaged && _bob.Party.GetPlayersInParty() is [{ IsLeader: true }]);
        _ann.Machine.StartMultiplayer();
        Until(() => _ann.Screen is null);
        Assert.Equal(4, _ann.Runner.Game.Verified.Count<PlayerLink>());
        AssertNoErrors();
    }

    [Fact]
    public void Who_is_ready_is_told_on_another_screen_but_not_on_the_way_to_the_match()
    {
        Gather(_bob, _cat);
        InLobby<ChatMenuController>(_cat).ShowWhenPossible();
        Until(() => _cat.Screen == "ChatMenu");
        foreach (var player in _all[..2]) player.Party.SetLocalPlayerIsReady(true);
        Until(HasReadWhoIsReady);

        _cat.Party.SetLocalPlayerIsReady(true);
        Until(() => _cat.Screen == "LoadingScreenMenu");
        Until(() => HasReadWhoIsReady() || _cat.Screen is null);

        Assert.False(HasReadWhoIsReady());

        bool HasReadWhoIsReady() =>
            _cat.Client.Resolve<UIStage>().TextsInSight().Exists(seen => seen.Label.Text.EndsWith(" is ready to play"));
    }

    [Fact]
    public void Who_has_joined_is_not_told_over_the_loading_screen_if_all_are_ready_soon()
    {
        Gather(_bob);
        Until(HasReadWhoJoined);
        foreach (var player in _all[..2]) player.Party.SetLocalPlayerIsReady(true);

        Until(() => _ann.Screen == "LoadingScreenMenu");
        Assert.False(HasReadWhoJoined());

        bool HasReadWhoJoined() =>
            _ann.Client.Resolve<UIStage>().TextsInSight().Exists(seen => seen.Label.Text.EndsWith(" has joined the party"));
    }

    [Fact]
    public void Whoever_is_sent_away_during_a_match_goes_when_it_is_over()
    {
        Gather(_bob);
        foreach (var player in _all[..2]) player.Party.SetLocalPlayerIsReady(true);
        Until(() => _ann.Party.IsMemberPlaying(_bob.Nick) && _bob.Tick > 0);

        _ann.Party.ExpelPlayer(_bob.Nick);
        Until(() => _bob.PartyState == "Reporting");
        Assert.NotNull(_bob.Client.Resolve<IMultiplayerMatchService>().Outcome);
        Until(() => !_bob.Party.IsEngaged && _ann.Party.PlayersInRoomAmount == 1);
        AssertNoErrors();
    }

    [Fact]
    public void Whoever_was_to_be_sent_away_after_a_match_but_is_invited_again_can_stay()
    {
        Gather(_bob, _cat);
        foreach (var player in _all) player.Party.SetLocalPlayerIsReady(true);
        Until(() => _ann.Party.IsMemberPlaying(_bob.Nick) && _all.All(player => player.Tick > 0));

        _ann.Party.ExpelPlayer(_bob.Nick);
        _table.Kill(_bob);
        Until(() => _ann.Party.PlayersInRoomAmount == 2);
        var returned = _table.Join("bob");
        Invite(_ann, returned);
        returned.Invitations.Accept(_ann.Nick);
        Until(() => _ann.Party.GetPlayersInParty() is [_, _, { SelectedCharacter: not null }]);

        var since = _table.Seconds;
        Until(() => _table.Seconds > since + 3);
        Assert.Equal(3, returned.Party.PlayersInRoomAmount);
    }

    [Fact]
    public void Guests_learn_that_the_host_has_gone_and_the_match_with_it()
    {
        Gather(_bob);
        foreach (var player in _all[..2]) player.Party.SetLocalPlayerIsReady(true);
        Until(() => _all[..2].All(player => player.Tick > 0));

        _table.Server.Stop();

        Until(() => _all[..2].All(player => Shows(player, "The host has gone")));
        Assert.All(_all[..2], player => Assert.True(Shows(player, player.Client.Resolve<Texts>().Get("UI_HOST_GONE_FROM_MATCH"))));
    }

    static bool Shows(Table.Player player, string text) =>
        player.Client.Resolve<UIStage>().TextsInSight().Exists(seen => seen.Label.Text == text);

    /// <summary>Returns a list that grows with every change on the podiums in the player's lobby.</summary>
    static List<IReadOnlyList<PartySlotUIModel>> WatchPodiums(Table.Player player)
    {
        List<IReadOnlyList<PartySlotUIModel>> seen = [];
        var bus = player.Client.Resolve<IMessageBus>();
        bus.Subscribe<PartyChangedEvent>(_ => Look());
        bus.Subscribe<PartyInvitationsChangedEvent>(_ => Look());
        return seen;

        void Look() => seen.Add(InLobby<PartyUIService>(player).GetPartySlotsControllerModel().PartySlotsFriendsModels);
    }

    static ChatUIService ChatOf(Table.Player player) => InLobby<ChatUIService>(player);

    static T InLobby<T>(Table.Player player) where T : notnull =>
        LobbyScene.MenusOf(player.Client.Game.Tree)!.Node.Scene!.Scope.Resolve<T>();

    void Befriend(Table.Player asker, Table.Player other)
    {
        asker.Client.Call<CallInvite>(call => call.FullNick = other.Nick);
        other.Client.Call<CallRefresh>();
        var request = other.Client.Resolve<FriendsService>().GetFriendsInvitations().Single();
        other.Client.Call<CallAccept>(call => (call.FullNick, call.MessageId) = (request.Nick, request.MessageID));
        asker.Client.Call<CallRefresh>();
    }

    void Invite(Table.Player leader, Table.Player guest)
    {
        Until(() => leader.Invite.CanInvite(guest.Nick));
        leader.Invite.SendInvitation(guest.Nick);
        Until(() => leader.Party.IsLocalPlayerInParty && guest.Invitations.GetInvitation(leader.Nick) is not null);
    }

    /// <summary>Forms a party of Ann and the guests.</summary>
    void Gather(params Table.Player[] guests)
    {
        foreach (var guest in guests)
        {
            Invite(_ann, guest);
            guest.Invitations.Accept(_ann.Nick);
        }

        Until(() => guests.Append(_ann).All(player => player.Party.PlayersInRoomAmount == guests.Length + 1));
        BackToLobbies();
    }

    /// <summary>
    /// Waits until all players have read that the party was lost, except those for whom `isSpared` is true. They needn't read it at the
    /// same time, since the message disappears once the party is back.
    /// </summary>
    void UntilTold(Table.Player lost, Func<Table.Player, bool>? isSpared = null)
    {
        HashSet<Table.Player> told = [];
        Until(() =>
        {
            told.UnionWith(_all.Where(player => player == lost ? Shows(lost, "You have lost touch") : player.Screen == Popup));
            return _all.All(player => told.Contains(player) || isSpared?.Invoke(player) == true);
        });
    }

    /// <summary>
    /// Lets all players leave the party. Tries until all are out, since a player who was lost may just be returning to it.
    /// </summary>
    void Part() => Until(() =>
    {
        foreach (var player in _all.Where(player => player.Party.IsLocalPlayerInParty)) player.Party.LeaveParty();
        return _all.All(player => !player.Party.IsEngaged);
    });

    /// <summary>Closes the popups in all lobbies. Any other screen there is an error.</summary>
    void BackToLobbies() => Until(() =>
    {
        foreach (var menus in _all.Select(player => LobbyScene.MenusOf(player.Client.Game.Tree)!))
            if (menus is { ScreenOnTop: Popup, IsAnyMenuMoving: false }) menus.HideTopMostMenu();
        return _all.All(player => player.Screen == Lobby && LobbyScene.MenusOf(player.Client.Game.Tree) is { IsAnyMenuMoving: false });
    });

    void Until(Func<bool> condition) => _table.Until(condition);

    void AssertNoErrors() => Assert.All(_all, player => Assert.Empty(player.Client.Log.Errors));
}
