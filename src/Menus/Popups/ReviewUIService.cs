using Autofac;
using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// Asks a player who has just won to rate the game, in a popup of our own, because a desktop has no store that would ask.
/// </summary>
sealed class ReviewUIService(
    ILobbyProgress tutorials,
    UserController user,
    MultiplayerCachedInfoService lastMatch,
    Lazy<GenericPopupMenuController> popup,
    GameSettings settings,
    Preferences preferences,
    UrlOpener browser,
    Texts texts)
{
    static readonly Setting<bool> REVIEW_PLAYER_PREF = new("HasReviewedTheGame", false);
    const int LeastElo = 50;

    /// <summary>True once the player has answered the question, whatever the answer was.</summary>
    public bool HasReviewedTheGame => preferences.Get(REVIEW_PLAYER_PREF);

    /// <summary>Asks a player who has just won and hasn't answered before. Does nothing without a page to send the player to.</summary>
    public void TryShowReviewPopup()
    {
        if (HasReviewedTheGame || tutorials.IsAnyTutorialRunning || user.GetElo() < LeastElo
            || lastMatch.GetLocalPlayerPosition() != 1) return;
        if (settings.URL_GOOGLE_PLAY != "") RequestReview();
    }

    public static GenericPopupData Question(Texts texts) =>
        new(texts.Get("UI_REVIEW_TITLE"), texts.Get("UI_REVIEW_MESSAGE"), texts.Get("UI_REVIEW_RATE")) { ShowCancelButton = true };

    void RequestReview() =>
        popup.Value.ShowMenu(Question(texts) with { OnConfirmCallback = OpenStorePage, OnCancelCallback = NeverAskAgain });

    void OpenStorePage()
    {
        browser.Open(settings.URL_GOOGLE_PLAY);
        NeverAskAgain();
    }

    void NeverAskAgain()
    {
        preferences.Set(REVIEW_PLAYER_PREF, true);
        preferences.TrySave();
    }
}

sealed class ReviewSample() : MenuSample<GenericPopupMenuView>("review", GenericPopupLayout.Build)
{
    protected override void Fill(GenericPopupMenuView view) =>
        view.SetData(ReviewUIService.Question(view.Node.Scene!.Scope.Resolve<Texts>()));
}
