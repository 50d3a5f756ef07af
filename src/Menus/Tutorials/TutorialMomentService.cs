using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Whether this is a moment for a tutorial. Screens also close in the midst of a match, a purchase or a party's start.</summary>
sealed class TutorialMomentService(
    GorvashUISystem uiSystem,
    IStatisticsProvider statistics,
    MultiplayerMachine multiplayer,
    PartyService party,
    PartyReturn partyReturn,
    ChatService chat,
    ServerTrouble serverTrouble,
    UIPartyEventsListener partyTrouble,
    PartyNewsListener news,
    PartyRequestMenuController invitation,
    RewardOpeningMenuController rewards)
{
    int? _matchesAtLastTour;

    public int MatchesPlayed => statistics.GetProgressValue("PLAY_ANY", 0);

    /// <summary>Nothing is under way that would be lost, or would get in front, if the player were led elsewhere.</summary>
    public bool IsFree => uiSystem.UIContainer.Active
        && uiSystem.MainMenu is GorvashMenuView { IsInteractionEnabled: true }
        && !uiSystem.MenusStack.Any(WantsAttention)
        && !rewards.IsBusy
        && !multiplayer.StartsAgain
        && !IsInCompany
        && !IsInTrouble;

    /// <summary>Whoever is in a party, or on the way into one, is waited for. Lessons have time until the player is alone again.</summary>
    public bool IsInCompany => party.IsEngaged || invitation.IsBusy;

    /// <summary>The player has yet to read what has gone wrong, or the game looks for the host or the party.</summary>
    public bool IsInTrouble => serverTrouble.Current.CurrentValue is not null
        || partyTrouble.HasUntoldTrouble
        || news.IsTellingOfMishap
        || chat.IsServerAway
        || partyReturn.IsLookingForParty;

    public bool IsInLobby => uiSystem.TopMostMenu is null;

    /// <summary>One tour after each match is enough. The next waits until the player has played again.</summary>
    public bool IsFreeInLobby => IsInLobby && MatchesPlayed != _matchesAtLastTour && IsFree;

    public void OnTourFinished() => _matchesAtLastTour = MatchesPlayed;

    static bool WantsAttention(Menu menu) => menu is LoadingScreenMenuView or LoadingPopupMenuView or GenericPopupMenuView
        or PartyRequestMenuView or EloRangeSummaryMenuView or GameSummaryMenuView;
}
