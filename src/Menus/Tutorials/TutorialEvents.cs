using static Gorvash.MatchView.IGameplayTutorialService;

namespace Gorvash.Menus;

/// <summary>The events that tutorials and scripts can wait for. `DialogChecker` uses the list to check scripts and arenas.</summary>
static class TutorialEvents
{
    /// <summary>The names that all screens have on the menu stack.</summary>
    public static readonly string[] Screens =
    [
        .. from type in typeof(Menu).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Menu)) && !type.IsAbstract
        select type.Name.Replace("View", ""),
    ];

    public static readonly string[] All =
    [
        .. Screens.Select(screen => screen + "_opened"),
        .. Screens.Select(screen => screen + "_closed"),
        "dailyGift_pressed",
        SceneLoaded, PageLeft, DoorOpened, DefinitiveUsed, ShopRefreshed, ShopClosed, GameOver, RankingLeft, SettedName,

        // The trigger areas of the tutorial's arena
        "TUTORIAL_FIRST_RING", "TUTORIAL_SECOND_RING",
    ];
}
