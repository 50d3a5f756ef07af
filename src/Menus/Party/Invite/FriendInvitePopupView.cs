using R3;

namespace Gorvash.Menus;

sealed record FriendInviteUIModel(FriendUIModel FriendModel, bool CanBeInvitedToParty);

/// `FriendsAmount` also counts those who are not listed.
sealed record FriendInvitePopupUIModel(IReadOnlyList<FriendInviteUIModel> FriendModels, int FriendsAmount);

sealed class FriendInvitePopupView : GorvashMenuView
{
    [Assigned] internal WidgetList<FriendInviteUIModel> Rows = null!;
    [Assigned] internal Node NoOnlineFriendsContent = null!, NoFriendsContent = null!;
    [Assigned] internal GorvashButton AddFriendsButton = null!;

    IReadOnlyList<FriendInviteUIModel> _shown = [];

    /// With the friend's unique name.
    public Subject<string> InvitePressed { get; } = new();

    public void SetData(FriendInvitePopupUIModel model)
    {
        // New rows would lose a press that is under way.
        if (!model.FriendModels.SequenceEqual(_shown)) Rows.Show(model.FriendModels.Select(Striped));
        _shown = model.FriendModels;

        NoOnlineFriendsContent.Active = model is { FriendModels: [], FriendsAmount: > 0 };
        NoFriendsContent.Active = model.FriendsAmount == 0;
    }

    static FriendInviteUIModel Striped(FriendInviteUIModel row, int index) =>
        row with { FriendModel = row.FriendModel with { IsDeep = index % 2 == 1 } };
}
