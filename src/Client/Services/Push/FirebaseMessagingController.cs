using System.Globalization;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// Tells the server where push messages for this player go: once, and again with each new version of the game.
sealed class FirebaseMessagingController(
    PushMessaging messaging,
    AnalyticsController analytics,
    GameSettings settings,
    CallFactory calls,
    Preferences preferences,
    IMessageBusGlobalSubscriber bus) : IDisposable
{
    public const string LastTokenKey = "last_token", LastVersionKey = "last_token_version";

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

    void InitializePushManager<T>(T _)
    {
        if (_initialized) return;

        messaging.TokenReceived += OnTokenReceived;
        messaging.MessageReceived += OnMessageReceived;
        _initialized = true;
        Log.Info("#firebase# Initialization complete");
        messaging.AnnounceToken();
    }

    void OnTokenReceived(string token)
    {
        Log.Info("#firebase# Received Registration Token: (hidden)");
        if (preferences.GetString(LastTokenKey) != "" && preferences.GetFloat(LastVersionKey, -1) == settings.APP_VERSION) return;

        calls.Send<CallUserUpdateToken>(
            call =>
            {
                call.IsQuiet = true;
                call.Language = SystemLanguage();
                call.Token = token;
            },
            onOk: _ =>
            {
                preferences.SetFloat(LastVersionKey, settings.APP_VERSION);
                preferences.SetString(LastTokenKey, token);
            },
            onFail: _ => preferences.Delete(LastTokenKey));
    }

    static void OnMessageReceived(PushMessage message) => Log.Info("#firebase# Received a new message from: " + message.From);

    static string SystemLanguage() =>
        CultureInfo.CurrentUICulture is { Name: not "" } culture ? culture.EnglishName.Split(" (")[0] : "English";
}

/// Before the login, whose event sends the token.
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
        builder.RegisterType<PushMessaging>().SingleInstance();
        builder.RegisterType<FirebaseMessagingController>().SingleInstance();
    }
}
