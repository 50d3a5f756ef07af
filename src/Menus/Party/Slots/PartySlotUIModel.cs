using Gorvash.Economy;

namespace Gorvash.Menus;

enum ePartySlotState { HIDDEN, EMPTY, OCCUPIED_FRIEND, OCCUPIED_LOCAL }

enum eFriendRequestBubbleState { ONLINE, WAITING }

/// <summary>`PartySlotsFriendsModels` are in the order of the podiums. Podiums beyond the end of the list are hidden.</summary>
sealed record PartySlotsControllerUIModel(PartySlotUIModel PartySlotLocalModel, IReadOnlyList<PartySlotUIModel> PartySlotsFriendsModels)
{
    public PartySlotUIModel FriendAt(int podium) => PartySlotsFriendsModels.ElementAtOrDefault(podium) ?? new(ePartySlotState.HIDDEN);
}

/// <summary>One podium of the lobby. `PartyMemberId` is a unique name.</summary>
sealed record PartySlotUIModel(ePartySlotState State, string? PartyMemberId = null)
{
    public string Name { get; init; } = UserNameUtils.GetName(PartyMemberId ?? "");

    public string? SkinId { get; init; }
    public HeroProgressUIModel? ProgressModel { get; init; }
    public bool IsInMatch { get; init; }
    public bool IsReady { get; init; }

    /// <summary>True while the member has lost the connection, and the others wait for the member to come back.</summary>
    public bool IsSilent { get; init; }

    public bool IsLeader { get; init; }
    public bool HasSeasonPass { get; init; }
    public PartySlotBubblePopupUIModel? SlotPopupModel { get; init; }

    /// <summary>The bubble above the podium, if that is the empty one.</summary>
    public FriendRequestBubbleUIModel? FriendRequestBubble { get; init; }
}

sealed record PartySlotBubblePopupUIModel(string PartyMemberId, bool CanBeExpelled, bool CanBeAddedAsFriend)
{
    public bool HasOptions => CanBeExpelled || CanBeAddedAsFriend;
}

/// <summary>`OnlineNames` are the friends who could join, or just the invited friend who has to finish a match first.</summary>
sealed record FriendRequestBubbleUIModel(eFriendRequestBubbleState State, IReadOnlyList<OnlineNameData> OnlineNames)
{
    public bool ShouldShow => OnlineNames.Count > 0;
}

readonly record struct OnlineNameData(string Name, bool IsPremium, eOnlineNote Note = eOnlineNote.IsOnline);

/// <summary>What the bubble says about a friend, below the name.</summary>
enum eOnlineNote { IsOnline, IsInMatch, IsInvitedInMatch }
