using Gorvash.Economy;
using static Gorvash.Menus.RankingMenuView;

namespace Gorvash.Menus;

/// <summary>
/// The best players of the world or the country, by all their trophies or by one hero's.
/// The screen always opens with the world's ranking by all trophies.
/// </summary>
sealed class RankingMenuController(
    RankingUIService service,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<UserInfoMenuController> userInfo) : GorvashMenuController<RankingMenuView>(RankingMenuLayout.Build)
{
    RankingBoard _board;
    string? _lastCharacterSelected;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.RegionTabs.onTabSelected, tab => Choose(_board with { IsLocal = tab == TAB_INDEX_LOCAL }));
        On(Menu.UserFilterTabs.onTabSelected, tab => OnCharacterSelected(tab == TAB_INDEX_HEROES ? _lastCharacterSelected : null));
        On(Menu.OnSelectorCharacterClicked, hero => OnCharacterSelected(_lastCharacterSelected = hero));
        On(Menu.ProfileBubble.ProfileButton, () =>
        {
            Menu.ProfileBubble.Hide();
            userInfo.Value.ShowMenu(Menu.ProfileBubble.Model);
        });
    }

    public override void OnMenuShowStarted()
    {
        var filters = service.GetAvailableCharacterFilters();
        _lastCharacterSelected = filters.FirstOrDefault()?.CharacterId;
        _board = new RankingBoard();
        Menu.Reset(filters, service.OwnSkin);
        Menu.ShowChoice(_board);
    }

    protected override void PostShow() => Fetch();

    void OnCharacterSelected(string? heroId) => Choose(_board with { HeroId = heroId });

    void Choose(RankingBoard board)
    {
        if (board == _board) return;

        Menu.ShowChoice(_board = board);
        Fetch();
    }

    void Fetch()
    {
        var board = _board;
        void Ask() => service.GetRankingMenuModel(board, model =>
        {
            if (board == _board) Menu.SetData(model);
        });

        if (service.NeedsServer(board)) loadingPopup.Value.While(Ask);
        else Ask();
    }
}

sealed class RankingLobbyEntry() : LobbyEntry<RankingMenuController>(LobbyPlace.Ranking);
