using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Closes the loading popup when a call ends. After a failed call, the game restarts, as client and server may disagree.</summary>
sealed class UIServerCallEventsListener(
    ServerCallEvents calls,
    ServerTrouble trouble,
    LoadingPopupMenuController loadingPopup,
    UIServerCallUseCases useCases) : IInitializable, IDisposable
{
    public void Initialize() => calls.Finished += OnServerCallFinished;

    public void Dispose() => calls.Finished -= OnServerCallFinished;

    /// <summary>
    /// Returns whether a failed call needs no error message here. The friends' screen and the settings explain these errors themselves.
    /// Linking an account even begins with a check that is meant to fail.
    /// </summary>
    static bool IsExpected(CallBase call) => call.Command switch
    {
        Wire.InviteFriend.Path or Wire.AcceptFriend.Path or Wire.CancelFriend.Path =>
            call.ErrorCode is >= ErrorCodes.FriendsInvalidUser and <= ErrorCodes.FriendsTodayMaxFriendsReached,
        Wire.CheckLink.Path or Wire.UpdateLink.Path =>
            call.ErrorCode is ErrorCodes.SocialNetworkLinkAlreadyExists or ErrorCodes.SocialNetworkLinkDoesNotExist,

        // The code that runs the match reports these errors. After the search was cancelled, a failure does no harm.
        Wire.RelayTicket.Path or Wire.PrepareMatch.Path or Wire.StartMatch.Path => true,

        // The menus are disabled behind the match's ranking, so the summary that follows reports this error.
        Wire.EndMatch.Path => true,

        // An offer can end while its purchase is on the way, which changes nothing. The shop says so.
        Wire.PurchaseOffer.Path => call.ErrorCode is OffersErrorCodes.OFFER_EXPIRED,

        // A friend can leave while the list is open, which is then fetched anew.
        Wire.ClaimReward.FriendshipPath => call.ErrorCode is RewardErrorCodes.STATISTICS_NOT_REACHED,
        _ => false,
    };

    void OnServerCallFinished(CallBase call, bool hasSucceeded)
    {
        loadingPopup.OnServerCallFinished(call);

        // A connection error has its own popup above everything, which explains more and restarts the game too.
        if (!hasSucceeded && !IsExpected(call) && trouble.Current.CurrentValue is null) useCases.ShowServerErrorPopup();
    }
}

sealed class UIServerCallUseCases(GenericPopupMenuController popup, RestartManager restartManager, Texts texts)
{
    public void ShowServerErrorPopup() => popup.ShowMenu(
        new GenericPopupData(texts.Get("UI_CONNECTION_ERROR_TITLE"), texts.Get("UI_CONNECTION_ERROR"), texts.Get("UI_ACCEPT"))
        {
            IsError = true,
            OnConfirmCallback = restartManager.Restart,
        });
}
