using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

enum ePartySlotState { HIDDEN, EMPTY, OCCUPIED_FRIEND, OCCUPIED_LOCAL }

enum eFriendRequestBubbleState { ONLINE, WAITING }

/// <summary>The other places stand in the order of the podiums. Those beyond the list are hidden.</summary>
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

    /// <summary>Their line is dead, and the others wait for it.</summary>
    public bool IsSilent { get; init; }

    /// <summary>For what the others wait.</summary>
    public ePartyActivity Activity { get; init; }
    public bool IsLeader { get; init; }
    public bool HasSeasonPass { get; init; }
    public PartySlotBubblePopupUIModel? SlotPopupModel { get; init; }

    /// <summary>Over the empty place.</summary>
    public FriendRequestBubbleUIModel? FriendRequestBubble { get; init; }
}

sealed record PartySlotBubblePopupUIModel(string PartyMemberId, bool CanBeExpelled, bool CanBeAddedAsFriend)
{
    public bool HasOptions => CanBeExpelled || CanBeAddedAsFriend;
}

/// <summary>`OnlineNames` are the friends who could come, or the one who has to finish a match first.</summary>
sealed record FriendRequestBubbleUIModel(eFriendRequestBubbleState State, IReadOnlyList<OnlineNameData> OnlineNames)
{
    public bool ShouldShow => OnlineNames.Count > 0;
}

readonly record struct OnlineNameData(string Name, bool IsPremium, eOnlineNote Note = eOnlineNote.IsOnline);

/// <summary>What stands under the name.</summary>
enum eOnlineNote { IsOnline, IsInMatch, IsInvitedInMatch }
