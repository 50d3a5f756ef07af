using R3;

namespace Gorvash.Menus;

sealed record FriendInviteUIModel(FriendUIModel FriendModel, bool CanBeInvitedToParty);

/// <summary>`FriendsAmount` also counts those who are not listed.</summary>
sealed record FriendInvitePopupUIModel(IReadOnlyList<FriendInviteUIModel> FriendModels, int FriendsAmount)
{
    /// <summary>Nobody else can reach the player's server.</summary>
    public bool IsAlone { get; init; }

    public bool IsHostAway { get; init; }
}

sealed class FriendInvitePopup : GorvashMenuView
{
    [Assigned] internal WidgetList<FriendInviteUIModel> Rows = null!;
    [Assigned] internal Node NoOnlineFriendsContent = null!, NoFriendsContent = null!, HostAway = null!, Alone = null!;
    [Assigned] internal GorvashButton AddFriendsButton = null!;

    IReadOnlyList<FriendInviteUIModel> _shown = [];

    /// <summary>Emits the unique name of the friend to invite.</summary>
    public Subject<string> InvitePressed { get; } = new();

    public void SetData(FriendInvitePopupUIModel model)
    {
        // Replacing the rows would cancel a press that has begun on one of them.
        if (!model.FriendModels.SequenceEqual(_shown)) Rows.Show(model.FriendModels.Select(Striped));
        _shown = model.FriendModels;

        Alone.Active = model is { FriendModels: [], IsAlone: true };
        HostAway.Active = model is { FriendModels: [], IsHostAway: true, IsAlone: false };
        NoOnlineFriendsContent.Active = model is { FriendModels: [], FriendsAmount: > 0, IsHostAway: false, IsAlone: false };
        NoFriendsContent.Active = model is { FriendsAmount: 0, IsHostAway: false, IsAlone: false };
    }

    static FriendInviteUIModel Striped(FriendInviteUIModel row, int index) =>
        row with { FriendModel = row.FriendModel with { IsDeep = index % 2 == 1 } };
}
