/*
 * Sends the push token to the server after a login or a token request. The start task calls
 * Initialize, which subscribes to both bus events and checks the messaging service. The first of
 * those events attaches the message handlers and then has the token announced, which leads
 * straight into OnTokenReceived. What was last sent, and for which version, is kept in the
 * preferences and decides whether another call is needed.
 */
using System.Globalization;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Tells the server where push messages for this player go: once, and again with each new version of the game.</summary>
sealed class FirebaseMessagingController(
    PushMessaging messaging,
    AnalyticsController analytics,
    GameSettings settings,
    CallFactory calls,
    Preferences preferences,
    IMessageBusGlobalSubscriber bus) : IDisposable
{
    /// <summary>
    /// Empty means that no token is recorded as accepted by the server. HelpshiftProvider reads
    /// this setting too.
    /// </summary>
    public static readonly Setting<string> LastToken = new("last_token", "");
    static readonly Setting<float> LastVersion = new("last_token_version", -1);

    /// <summary>
    /// Keeps later logins and token requests from attaching the handlers a second time.
    /// </summary>
    bool _initialized;

    public void Initialize()
    {
        bus.SubscribeToGlobalBus<LoginOkEvent>(InitializePushManager);
        bus.SubscribeToGlobalBus<EventRequestToken>(InitializePushManager);

        var status = messaging.CheckAndFixDependencies();
        if (status == PushMessaging.Status.Available) analytics.StartCollecting();
        else Log.Error($"Could not resolve all Firebase dependencies: {status}");
    }

    public void Dispose()
    {
        messaging.TokenReceived -= OnTokenReceived;
        messaging.MessageReceived -= OnMessageReceived;
        _initialized = false;
    }

    /// <summary>
    /// Generic so that one method can handle both event types; the event's content isn't used.
    /// </summary>
    void InitializePushManager<T>(T _)
    {
        if (_initialized) return;

        messaging.TokenReceived += OnTokenReceived;
        messaging.MessageReceived += OnMessageReceived;
        _initialized = true;
        Log.Info("#firebase# Initialization complete");
        // Must follow the subscriptions above: AnnounceToken raises TokenReceived at once and
        // keeps nothing for handlers added later.
        messaging.AnnounceToken();
    }

    void OnTokenReceived(string token)
    {
        Log.Info("#firebase# Received Registration Token: (hidden)");
        // Both conditions must hold to skip the call. After a success with version 1.2, another
        // start of 1.2 returns here, while 1.3 sends again.
        if (preferences.Get(LastToken) != "" && preferences.Get(LastVersion) == settings.APP_VERSION) return;

        calls.Send<CallUserUpdateToken>(
            call =>
            {
                call.IsQuiet = true;
                call.Language = SystemLanguage();
                call.Token = token;
            },
            onOk: _ =>
            {
                // Written only once the server has accepted the token. A failure deletes the
                // stored token instead, so the next announcement sends it again.
                preferences.Set(LastVersion, settings.APP_VERSION);
                preferences.Set(LastToken, token);
            },
            onFail: _ => preferences.Delete(LastToken));
    }

    static void OnMessageReceived(PushMessage message) => Log.Info("#firebase# Received a new message from: " + message.From);

    /// <summary>
    /// Cuts the region off the name, so "German (Germany)" gives "German". The invariant culture
    /// has an empty name and falls back to "English".
    /// </summary>
    static string SystemLanguage() =>
        CultureInfo.CurrentUICulture is { Name: not "" } culture ? culture.EnglishName.Split(" (")[0] : "English";
}

/// <summary>Starts the push service. Runs before the login, because the login's event sends the token.</summary>
sealed class TaskInitializeFirebase : Task
{
    [Inject] readonly FirebaseMessagingController _messaging = null!;

    protected override void DoStart()
    {
        DontRunAgain = true;
        _messaging.Initialize();
        Complete();
    }
}

sealed class FirebaseInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        // Shared, because the controller and HelpshiftProvider must listen to the same object that
        // announces the token.
        builder.RegisterType<PushMessaging>().SingleInstance();
        builder.RegisterType<FirebaseMessagingController>().SingleInstance();
    }
}
