using Gorvash.Economy;
using R3;

namespace Gorvash.Menus;

sealed class RankingMenuView : GorvashMenuView
{
    public const int TAB_INDEX_GLOBAL = 0, TAB_INDEX_LOCAL = 1, TAB_INDEX_PLAYERS = 0, TAB_INDEX_HEROES = 1;

    [Assigned] internal GorvashTabButtonsGroup RegionTabs = null!, UserFilterTabs = null!;
    [Assigned] internal Node PlayersGroup = null!, HeroesGroup = null!;
    [Assigned] internal HeroPicture OwnHero = null!;
    [Assigned] internal Label HeroName = null!;
    [Assigned] internal BatchedWidgetsPool<RankingCharacterFilterWidget, RankingCharacterFilterUIModel> Filters = null!;
    [Assigned] internal UsersRankingListWidget List = null!;
    [Assigned] internal WatchProfileWidget ProfileBubble = null!;

    /// <summary>Raised with the hero's id when the player chooses a hero's ranking.</summary>
    public Subject<string> OnSelectorCharacterClicked { get; } = new();

    /// <summary>Shows the filters and hides the list, until `SetData` fills it.</summary>
    public void Reset(IEnumerable<RankingCharacterFilterUIModel> filters, string? ownSkin)
    {
        Filters.Show(filters);
        OwnHero.Show(ownSkin);
        ProfileBubble.HideInstantly();
        List.Node.Active = false;
    }

    public void ShowChoice(RankingBoard board)
    {
        RegionTabs.SelectInstantly(board.IsLocal ? TAB_INDEX_LOCAL : TAB_INDEX_GLOBAL);
        UserFilterTabs.SelectInstantly(board.HeroId is null ? TAB_INDEX_PLAYERS : TAB_INDEX_HEROES);
        PlayersGroup.Active = board.HeroId is null;
        HeroesGroup.Active = board.HeroId is not null;

        foreach (var filter in Filters.Widgets) filter.IsSelected = filter.Model.CharacterId == board.HeroId;
        HeroName.Text = Filters.Widgets.FirstOrDefault(filter => filter.Model.CharacterId == board.HeroId)?.Model.Name ?? "";
    }

    public void SetData(RankingMenuUIModel model)
    {
        List.Node.Active = true;
        List.SetData(model);
    }

    public void OnRankingWidgetButtonClicked(UserRankingWidget row)
    {
        ProfileBubble.Node.Active = true;
        ProfileBubble.SetData(row.Model.UserId);
        ProfileBubble.Show(row.Node.Rect.InWindow.Centre);
    }
}
