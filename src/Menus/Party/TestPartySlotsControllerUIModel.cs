using static Gorvash.Client.eFriendState;
using static Gorvash.Menus.ePartySlotState;

namespace Gorvash.Menus;

static class TestPartySlotsControllerUIModel
{
    public static readonly PartySlotUIModel Marlow = new(OCCUPIED_LOCAL, "Marlow#4821");

    public static readonly PartySlotUIModel Tinka =
        TestPartySlotUIModel("Tinka#0042", "SKIN_ZODO_MIDNIGHT", "moon", "Moon", 1240) with { HasSeasonPass = true };

    public static readonly PartySlotUIModel Bram = TestPartySlotUIModel("Bram#7710", "SKIN_VOZI_RABBIT", "moss", "Moss", 512);

    public static readonly PartySlotUIModel Wilhelmina = TestPartySlotUIModel(
        "WilhelminaWomba#9999", "SKIN_DIZ_DEFAULT", "copper", "Copper", 96);

    public static readonly PartySlotsControllerUIModel Alone = new(Marlow, [Free(eFriendRequestBubbleState.ONLINE)]);

    public static PartySlotUIModel Free(eFriendRequestBubbleState state) =>
        new(EMPTY) { FriendRequestBubble = new(state, [new("Oskari", IsPremium: false), new("Juniper", IsPremium: true)]) };

    public static PartySlotUIModel Told(string name, eOnlineNote note) =>
        new(EMPTY) { FriendRequestBubble = new(eFriendRequestBubbleState.ONLINE, [new(name, IsPremium: false, note)]) };

    static PartySlotUIModel TestPartySlotUIModel(string nick, string skin, string league, string leagueName, int trophies) =>
        new(OCCUPIED_FRIEND, nick)
        {
            SkinId = skin,
            ProgressModel = HeroProgressUIModel.TestHeroProgressUIModel with
            {
                Rank = GorvashLeaguesUISettings.GetLeagueVisualSettings(league),
                RankShortName = leagueName,
                TrophiesAmount = trophies,
            },
        };
}

abstract class PartyLobbySample(string name, eMatchControlState control, PartySlotsControllerUIModel party)
    : MainMenuSample(name, Veteran with { MatchControl = new(control) })
{
    protected override bool Shows(LobbyEntry entry) => entry.Place != LobbyPlace.MatchRewards;

    protected override void Fill(MainMenuView view)
    {
        base.Fill(view);
        view.Entry<PartySlotsLobbyEntry>().SetData(party);
        view.Entry<PartyFrontLobbyEntry>().SetData(party);
    }
}

sealed class FullPartySample() : PartyLobbySample("party", eMatchControlState.READY, new(TestPartySlotsControllerUIModel.Marlow,
[
    TestPartySlotsControllerUIModel.Wilhelmina with { IsInMatch = true },
    TestPartySlotsControllerUIModel.Bram,
    TestPartySlotsControllerUIModel.Tinka with { IsLeader = true, IsReady = true },
]));

sealed class QuickChatSample() : PartyLobbySample("party-phrases", eMatchControlState.READY,
    new(TestPartySlotsControllerUIModel.Marlow with { IsLeader = true },
        [TestPartySlotsControllerUIModel.Tinka, TestPartySlotsControllerUIModel.Bram,
            TestPartySlotsControllerUIModel.Free(eFriendRequestBubbleState.WAITING)]))
{
    protected override void Fill(MainMenuView view)
    {
        base.Fill(view);
        var front = view.Entry<PartyFrontLobbyEntry>();
        front.ShowQuickMessage(TestPartySlotsControllerUIModel.Bram.PartyMemberId!, "Rematch!");
        front.ShowQuickMessage(TestPartySlotsControllerUIModel.Marlow.PartyMemberId!, "Let's go!");
        front.ShowQuickMessage(TestPartySlotsControllerUIModel.Tinka.PartyMemberId!,
            "<b>One more round.</b> This time I buy the lantern first, and then we shall see who gets chased around the pond.");
        view.Entry<QuickChatLobbyEntry>().Open();
    }
}

/// <summary>The player can't invite. The two other members have the same name, and one of them has lost the connection.</summary>
sealed class PartyGuestSample() : PartyLobbySample("party-guest", eMatchControlState.READY, new(TestPartySlotsControllerUIModel.Marlow,
[
    TestPartySlotsControllerUIModel.Wilhelmina with { Name = "Wilhelmin…#9999", IsLeader = true },
    TestPartySlotsControllerUIModel.Bram with { Name = "Wilhelmin…#0001", IsSilent = true },
]));

abstract class PlayingFriendSample(string name, string friend, eOnlineNote note) : PartyLobbySample(name, eMatchControlState.PLAY,
    new(TestPartySlotsControllerUIModel.Marlow, [TestPartySlotsControllerUIModel.Told(friend, note)]));

sealed class FriendInMatchSample() : PlayingFriendSample("party-friend-playing", "Oskari", eOnlineNote.IsInMatch);

sealed class GuestInMatchSample() : PlayingFriendSample("party-waiting", "WilhelminaWomba", eOnlineNote.IsInvitedInMatch);

sealed class MemberOptionsSample() : PartyLobbySample("party-member", eMatchControlState.CANCEL,
    new(TestPartySlotsControllerUIModel.Marlow with { IsLeader = true, IsReady = true },
        [TestPartySlotsControllerUIModel.Bram, TestPartySlotsControllerUIModel.Tinka]))
{
    protected override void Fill(MainMenuView view)
    {
        base.Fill(view);
        var options = new PartySlotBubblePopupUIModel(
            TestPartySlotsControllerUIModel.Bram.PartyMemberId!, CanBeExpelled: true, CanBeAddedAsFriend: true);
        view.Node.After(.4f, () => view.Entry<PartyFrontLobbyEntry>().ShowOptions(options, view.Node.GetInChildren<PartySlotWidget>()!));
    }
}

abstract class TestPartyRequestUIModel(string name, FriendUIModel inviter)
    : MenuSample<PartyRequestMenuView>(name, PartyRequestMenuView.Layout)
{
    protected override void Fill(PartyRequestMenuView view) => view.SetData(inviter);
}

sealed class PartyRequestSample() : TestPartyRequestUIModel("party-request", new("Tinka#0042", "1", IN_PARTY, 2140, HasSeasonPass: true));

sealed class PartyRequestOfPlayingFriendSample()
    : TestPartyRequestUIModel("party-request-playing", new("WilhelminaWomba#9999", "1", PLAYING, 96));

abstract class TestFriendInvitePopupUIModel(string name, FriendInvitePopupUIModel model)
    : MenuSample<FriendInvitePopup>(name, FriendInvitePopupLayout.Build)
{
    protected override void Fill(FriendInvitePopup view) => view.SetData(model);
}

sealed class FriendsToInviteSample() : TestFriendInvitePopupUIModel("party-invite", new(
[
    new(new("Tinka#0042", "1", ONLINE, 2140, HasSeasonPass: true), CanBeInvitedToParty: false),
    new(new("Bram#7710", "2", ONLINE, 1305), CanBeInvitedToParty: true),
    new(new("Oskari#3051", "3", PLAYING, 612), CanBeInvitedToParty: true),
], FriendsAmount: 6));

sealed class NobodyOnlineSample() : TestFriendInvitePopupUIModel("party-invite-asleep", new([], FriendsAmount: 6));

sealed class HostAwayInviteSample()
    : TestFriendInvitePopupUIModel("party-invite-host-away", new([], FriendsAmount: 6) { IsHostAway = true });

sealed class LonelyInviteSample() : TestFriendInvitePopupUIModel("party-invite-alone", new([], FriendsAmount: 0) { IsAlone = true });

sealed class NobodyToInviteSample() : TestFriendInvitePopupUIModel("party-invite-none", new([], FriendsAmount: 0));
