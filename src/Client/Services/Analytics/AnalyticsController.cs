using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// <summary>While analytics are disabled, no event is sent. The services are still started, and get the player's id.</summary>
public sealed class AnalyticsSettings
{
    public bool AreAnalyticsEnabled { get; set; } = true;

    /// <summary>If true, events are also written to the log, for developers.</summary>
    public bool AreEventsLogged { get; init; }
}

/// <summary>Passes each event to the adapters of four analytics services. Each adapter uses only the types that it knows.</summary>
sealed class AnalyticsController(AnalyticsJournal journal, AnalyticsSettings settings, AppsFlyerSettings attribution, IMessageBus bus)
    : IAnalyticsProvider
{
    readonly EditorAnalyticsProvider _editor = new();
    readonly GameAnalyticsProvider _gameAnalytics = new(journal);
    readonly FirebaseAnalyticsProvider _firebase = new(journal);
    readonly FacebookAnalyticsProvider _facebook = new(journal);
    readonly AppsFlyerAnalyticsProvider _appsFlyer = new(journal, attribution);

    /// <summary>Call it once in a run.</summary>
    public void Initialize()
    {
        _gameAnalytics.Initialize();
        _facebook.Initialize();
        _appsFlyer.SetupAndroid();
        _firebase.IsInitialized = true;
        bus.Subscribe<ApplicationResumedEvent>(_ => _facebook.Resume());
    }

    /// <summary>Call it once the push service has started: both belong to the same provider.</summary>
    public void StartCollecting() => _firebase.StartCollecting();

    public void SetUserId(string userId)
    {
        _appsFlyer.SetUserId(userId);
        _firebase.SetUserId(userId);
    }

    public void SetCurrencyCode(string code) => _appsFlyer.SetCurrencyCode(code);

    /// <summary>Whether every service that was asked took the event.</summary>
    public bool SendEvent(AnalyticsEvent analyticsEvent)
    {
        if (!settings.AreAnalyticsEnabled) return true;
        if (settings.AreEventsLogged) _editor.SendEvent(analyticsEvent);

        _gameAnalytics.SendEvent(analyticsEvent);
        var taken = _firebase.SendEvent(analyticsEvent);
        if (analyticsEvent is DesignEvent) return taken;

        taken &= _facebook.SendEvent(analyticsEvent);
        taken &= _appsFlyer.SendEvent(analyticsEvent);
        return taken;
    }
}

sealed class DIAnalyticsControllerInstaller(string journalPath) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new AnalyticsSettings());
        builder.RegisterInstance(new AppsFlyerSettings());
        builder.Register(context => new AnalyticsJournal(journalPath, context.Resolve<TimeProvider>())).SingleInstance();
        builder.RegisterType<AnalyticsController>().AsSelf().As<IAnalyticsProvider>().SingleInstance();
    }
}
