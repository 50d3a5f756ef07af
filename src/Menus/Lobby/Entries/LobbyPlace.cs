namespace Gorvash.Menus;

/// <summary>
/// The places in the lobby that features can take. A place stays empty until a `LobbyEntry` takes it.
/// A place's name is also the name of its usual button. In capitals, it is the id by which a tutorial points at the place.
/// </summary>
enum LobbyPlace
{
    /// <summary>Over the player's name plate.</summary>
    Profile,

    /// <summary>Beside the name plate, 380 x 96.</summary>
    TrophyRoad,

    /// <summary>Under the name plate, 464 x 160.</summary>
    MatchRewards,

    /// <summary>Beside the hero's level and league.</summary>
    HeroQuests,

    // Down the right edge.
    Settings, Friends, Chat, News,

    // The lower left corner: a panel of 464 x 96 over three tiles.
    HeroRoad, Heroes, Skins, Codex,

    // The lower right corner: a line of 464 x 80 above a panel of 464 x 96 and three tiles.
    DailyReward, SeasonPass, Quests, Shop, Ranking,

    // A tile on each side of the Play button.
    LeaveParty, QuickChat,

    /// <summary>
    /// The whole stage of 1920 x 1080, behind the player's hero. While this place is visible, the unlit toys on
    /// `LobbyScenery.FriendPodiums` are hidden.
    /// </summary>
    Party,

    /// <summary>The whole stage again, in front of the heroes and the Play button.</summary>
    PartyFront,
}
