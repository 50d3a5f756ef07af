using static Gorvash.MatchView.IGameplayTutorialService;

namespace Gorvash.Menus;

/// <summary>What tutorials and dialog scripts can wait for. The checker holds them against these, and the arenas' trigger areas too.</summary>
static class TutorialEvents
{
    /// <summary>By the names that they have on the stack.</summary>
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
