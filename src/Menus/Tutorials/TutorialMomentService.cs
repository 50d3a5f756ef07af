using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// Says whether a tutorial may start now. The search for one begins when a screen closes,
/// and that also happens during a match, a purchase or the start of a party.
/// </summary>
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

    /// <summary>True if a tutorial would neither interrupt anything nor be covered by something that is about to open.</summary>
    public bool IsFree => uiSystem.UIContainer.Active
        && uiSystem.MainMenu is GorvashMenuView { IsInteractionEnabled: true }
        && !uiSystem.MenusStack.Any(WantsAttention)
        && !rewards.IsBusy
        && !multiplayer.StartsAgain
        && !IsInCompany
        && !IsInTrouble;

    /// <summary>True if the player is in a party or about to join one. Tutorials then wait until the player is alone again.</summary>
    public bool IsInCompany => party.IsEngaged || invitation.IsBusy;

    /// <summary>True if an error message is still to be read, or the game is trying to get back to the server or the party.</summary>
    public bool IsInTrouble => serverTrouble.Current.CurrentValue is not null
        || partyTrouble.HasUntoldTrouble
        || news.IsTellingOfMishap
        || chat.IsServerAway
        || partyReturn.IsLookingForParty;

    public bool IsInLobby => uiSystem.TopMostMenu is null;

    /// <summary>True if a tutorial may start in the lobby. There is one at most until the player has played another match.</summary>
    public bool IsFreeInLobby => IsInLobby && MatchesPlayed != _matchesAtLastTour && IsFree;

    public void OnTourFinished() => _matchesAtLastTour = MatchesPlayed;

    static bool WantsAttention(Menu menu) => menu is LoadingScreenMenuView or LoadingPopupMenuView or GenericPopupMenuView
        or PartyRequestMenuView or EloRangeSummaryMenuView or GameSummaryMenuView;
}
