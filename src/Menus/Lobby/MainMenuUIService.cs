using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

sealed class MainMenuUIService(
    UserModel user,
    CharacterSelectedService selection,
    HeroProgressUIService heroProgress,
    IStatisticsProvider statistics,
    MainMenuVisibilityService visibility,
    GorvashGameStaticModel gameData,
    MultiplayerMachine multiplayer,
    OnboardingService onboarding,
    OnboardingMachine practice,
    PartyService party,
    PartyInvitationSystem invitations,
    ChatService chat,
    ISeasonPassOwner? seasonPass = null)
{
    readonly EloRangesService _leagues = new(gameData);

    /// <summary>True if at least one other player is in the player's party.</summary>
    public bool IsInPartyMode => party.PlayersInRoomAmount > 1;

    public MainMenuUIModel GetModel()
    {
        var hero = selection.GetCharacterSelected();
        return new MainMenuUIModel(GetUserProfileModel(), hero.Model.SelectedSkin, heroProgress.GetModel(hero), GetMatchControlModel(),
            visibility.ShouldCurrenciesButtonsBeVisible);
    }

    /// <summary>Starts a match. Does nothing in a party with others. A party that nobody has joined yet is given up for it.</summary>
    public void PlayGame()
    {
        if (!invitations.TryPutOff()) return;

        if (onboarding.HasCompletedOnboarding) multiplayer.StartMultiplayer();
        else practice.StartOnboarding();
    }

    public void SetPlayerAsPartyReady(bool isReady) => party.SetLocalPlayerIsReady(isReady);

    UserProfileUIModel GetUserProfileModel() => new(
        UserNameUtils.GetName(user.Nick.Value),
        user.Elo.Value,
        GorvashLeaguesUISettings.GetLeagueVisualSettings(_leagues.GetEloRangeStaticModel(user.Elo.Value)?.VisualId),
        seasonPass?.IsPremiumPassUnlocked ?? false);

    MatchControlUIModel GetMatchControlModel()
    {
        var isShown = visibility.ShouldPlayButtonBeVisible;
        var isFirstMatch = statistics.GetProgressValue("PLAY_ANY", 0) == 0;

        // A new player's first matches run on this machine, and don't need the host.
        var isHostMissed = chat.IsServerAway && onboarding.HasCompletedOnboarding;
        var state = isHostMissed ? eMatchControlState.HOST_AWAY : MatchControlUIModel.StateOf(party);
        return new(state, isShown, isShown && isFirstMatch);
    }
}
