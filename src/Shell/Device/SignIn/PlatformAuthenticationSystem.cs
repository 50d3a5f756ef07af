namespace Gorvash.Shell;

/// <summary>Signs in to a games service, remembers whether the player is signed in, and reports each outcome to analytics.</summary>
abstract class PlatformAuthenticationSystem(ProfileGamesAccount platform, Preferences preferences, IAnalyticsProvider analytics)
    : IAuthenticationSystem
{
    public abstract string SocialNetworkName { get; }

    /// <summary>What the analytics call the service.</summary>
    protected abstract string ServiceName { get; }

    protected ProfileGamesAccount Platform => platform;

    public void Authenticate(Action<string> onSucceed, Action<string> onError) => platform.SignIn(
        playerId =>
        {
            Remember(true);
            Report("Success");
            onSucceed(playerId);
        },
        failure =>
        {
            OnFailed();
            Report("Fail");
            onError(failure);
        });

    public bool IsAuthenticated() => platform.PlayerId is not null;

    public string? GetUserId() => platform.PlayerId;

    public abstract void SignOff();

    protected virtual void OnFailed() { }

    protected void Remember(bool isSignedIn) => preferences.Set(IAuthenticationSystem.HasBeenAuthenticated, isSignedIn);

    void Report(string outcome) =>
        analytics.SendEvent(new DesignEvent(outcome, new Dictionary<string, string>(), ["Social", ServiceName, "Authentication"]));
}

/// <summary>After a failure or a sign-off the player is not asked again at the start.</summary>
sealed class AndroidAuthenticationSystem(ProfileGamesAccount platform, Preferences preferences, IAnalyticsProvider analytics)
    : PlatformAuthenticationSystem(platform, preferences, analytics)
{
    public override string SocialNetworkName => "GooglePlay";

    protected override string ServiceName => "Google Play Game Services";

    public override void SignOff()
    {
        Platform.SignOut();
        Remember(false);
    }

    protected override void OnFailed() => Remember(false);
}

sealed class IOsAuthenticationSystem(ProfileGamesAccount platform, Preferences preferences, IAnalyticsProvider analytics)
    : PlatformAuthenticationSystem(platform, preferences, analytics)
{
    public override string SocialNetworkName => "GameCenter";

    protected override string ServiceName => "Game Center";

    /// <summary>Does nothing, because iOS doesn't let a game sign its player out.</summary>
    public override void SignOff() { }
}
