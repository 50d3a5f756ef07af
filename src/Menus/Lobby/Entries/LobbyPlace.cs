namespace Gorvash.Menus;

/// <summary>
/// Where the lobby has room for a feature. A place stays empty until a `LobbyEntry` takes it.
/// Its name is that of its node, and in capitals the id by which a tutorial points at it.
/// </summary>
enum LobbyPlace
{
    /// <summary>Over the player's name plate.</summary>
    Profile,

    /// <summary>Beside the name plate, 280 x 96.</summary>
    TrophyRoad,

    /// <summary>Under the name plate, 464 x 160.</summary>
    MatchRewards,

    /// <summary>Beside the hero's level and league.</summary>
    HeroQuests,

    // Down the right edge.
    Settings, Friends, Chat, News,

    // The lower left corner: a panel of 464 x 96 over three tiles.
    HeroRoad, Heroes, Skins, Codex,

    // The lower right corner, likewise, with a line of 464 x 48 on top.
    DailyReward, SeasonPass, Quests, Shop, Ranking,

    // To the left and to the right of Play, a tile each.
    LeaveParty, QuickChat,

    /// <summary>The whole stage of 1920 x 1080, behind the player's hero. While it shows, the empty vessels don't: see `LobbyScenery.FriendPodiums`.</summary>
    Party,

    /// <summary>The stage once more, in front of everything.</summary>
    PartyFront,
}
