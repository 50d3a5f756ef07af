/*
 * Turns changes of the window's focus into scheduled or cancelled reminders. `OnUpdate` compares
 * the focus with the last known state and passes a change through `ChangeFocus` to
 * `RefreshNotifications`. The list is built anew at each departure from three sources: the time of
 * leaving, the day of the first session, and the subscribed generators. In the other direction, a
 * clicked notification becomes an analytics event if its data name a tracking type.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>A reminder some days after the player's last visit. The keys belong to the text table NATIVE.</summary>
public sealed record PlayNotification(int DaysWithoutPlaying, string TitleKey, string TickerKey);

/// <summary>A reminder at a local hour, some days after the player's first session. The keys belong to the text table NATIVE.</summary>
public sealed record WakeUpNotification(int DaysFromRegister, int Hour, string TitleKey, string TickerKey);

public sealed record ReminderSettings
{
    /// <summary>
    /// Read at the moment of scheduling, so a change counts from the next loss of focus.
    /// </summary>
    public static readonly Setting<bool> AreOn = new("RemindersEnabled", true);

    /// <summary>Path of the icon in the content folder.</summary>
    public string Icon { get; init; } = "pictures/scenery/game_icon.svg";

    /// <summary>
    /// Counted from the moment of leaving: whoever leaves on Monday at 18:00 is reminded on Tuesday
    /// and on Thursday at 18:00.
    /// </summary>
    public PlayNotification[] PlayNotifications { get; init; } =
    [
        new(1, "REMINDER_GIFT_TITLE", "REMINDER_GIFT_TEXT"),
        new(3, "REMINDER_QUESTS_TITLE", "REMINDER_QUESTS_TEXT"),
    ];

    /// <summary>
    /// Counted in calendar days: a first session on Monday, at whatever hour, gives Wednesday at
    /// 19:00.
    /// </summary>
    public WakeUpNotification[] WakeUpNotifications { get; init; } = [new(2, 19, "REMINDER_ROAD_TITLE", "REMINDER_ROAD_TEXT")];
}

/// <summary>Schedules reminders when the window loses the focus, and cancels them when it gets the focus back.</summary>
sealed class LocalPushNotificationApi(
    NodeTree tree,
    DesktopNotifier desktop,
    ReminderSettings reminders,
    IEnumerable<LocalPushNotificationGenerator> generators,
    CoreServerSettings settings,
    UserModel user,
    Texts texts,
    ContentFiles files,
    Preferences preferences,
    TimeProvider clock,
    IAnalyticsProvider analytics) : Component, IInitializable
{
    /// <summary>
    /// Key in the JSON of a notification's data. `Generated` writes it through the property name of
    /// an anonymous type, so the two names must stay equal, or clicks are no longer reported.
    /// </summary>
    const string TrackingType = "TrackingType";

    static readonly NotificationChannel Channel = new("DEFAULT", "Default Game Channel", "Generic notifications");

    readonly List<LocalPushNotificationGenerator> _generators = [];
    /// <summary>
    /// Starting with true makes a window that opens without focus count as left in its first
    /// update. The second field holds the last request, even if the setting kept reminders from
    /// being scheduled.
    /// </summary>
    bool _hadFocus = true, _notificationsSent;

    public NotificationManager Manager { get; } = new(preferences, desktop, clock, Channel);

    DateTime Now => clock.GetLocalNow().DateTime;

    public void Initialize()
    {
        foreach (var generator in generators) SubscribeNotificationGenerator(generator);
        CancelNotifications();
    }

    /// <summary>
    /// The generator is first asked at the next loss of focus, not here.
    /// </summary>
    public void SubscribeNotificationGenerator(LocalPushNotificationGenerator generator)
    {
        Log.Info("#LocalPush# Registering notifications generator " + generator);
        _generators.Add(generator);
    }

    public void UnsubscribeNotificationGenerator(LocalPushNotificationGenerator generator)
    {
        Log.Info("#LocalPush# Unregistering notifications generator " + generator);
        _generators.Remove(generator);
    }

    protected override void OnUpdate()
    {
        // Look for a clicked notification in every picture, because on a desktop the click may not bring the window to the front.
        if (Manager.TakeClicked() is { } clicked) SendNotificationEvent(clicked);
        if (tree.Input.HasFocus != _hadFocus) ChangeFocus(tree.Input.HasFocus);
        Manager.Update();
    }

    protected override void OnQuit()
    {
        // Quitting counts as leaving, so that reminders are scheduled before the manager hands
        // over to the desktop.
        ChangeFocus(hasFocus: false);
        Manager.LeaveToDesktop();
        Manager.DismissAll();
    }

    void ChangeFocus(bool hasFocus)
    {
        _hadFocus = hasFocus;
        RefreshNotifications(send: !hasFocus);
        Manager.ChangeFocus(hasFocus);
    }

    void RefreshNotifications(bool send)
    {
        Log.Info("#LocalPush# RefreshNotifications");
        // Prevents duplicates when the same state is reported twice, for example when the game
        // quits after its window has already lost the focus.
        if (send == _notificationsSent) return;

        _notificationsSent = send;
        // Cancelling doesn't depend on the setting, so reminders scheduled earlier also go after
        // the player has switched them off.
        if (!send) CancelNotifications();
        else if (preferences.Get(ReminderSettings.AreOn)) SendNotifications();
    }

    void CancelNotifications()
    {
        Log.Info("#LocalPush# Canceling previous scheduled notifications.");
        Manager.CancelAll();
        Manager.DismissAll();
    }

    void SendNotifications()
    {
        Log.Info("#LocalPush# SendNotifications");
        // `ToList` runs all sources before the first notification is scheduled, so if a generator
        // throws, none of this batch has been scheduled.
        foreach (var notification in PlayReminders().Concat(WakeUpReminders()).Concat(Generated()).ToList())
        {
            var (title, subtitle, time, _) = notification;
            Log.Info($"#LocalPush# Scheduling notification with title {title} to be shown at {time:T}");
            // The icon is set here, in one place for all three sources.
            var id = Manager.Schedule(notification with { Icon = files.PathOf(reminders.Icon) });
            Log.Info($"#LocalPush# Sending notification with title {title} subtitle {subtitle}. Assigned ID: {id}");
        }
    }

    /// <summary>Reminders for a player who stays away for days. A developer's profile gets them after minutes.</summary>
    IEnumerable<Notification> PlayReminders() =>
        from reminder in reminders.PlayNotifications
        let count = reminder.DaysWithoutPlaying
        select Reminder(reminder.TitleKey, reminder.TickerKey, settings.IsDevelopment ? Now.AddMinutes(count) : Now.AddDays(count));

    IEnumerable<Notification> WakeUpReminders()
    {
        // The first session is in Unix seconds. Without a positive value there is no day to count
        // from.
        if (user.FirstSession <= 0) return [];

        // The conversion to local time comes before `Date`, because the UTC day can differ from
        // the player's. `Date` drops the time, so that `Hour` counts from local midnight.
        // Reminders whose time has passed are left out below.
        var firstDay = TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(user.FirstSession), clock.LocalTimeZone).Date;
        return from reminder in reminders.WakeUpNotifications
               let time = firstDay.AddDays(reminder.DaysFromRegister).AddHours(reminder.Hour)
               where time > Now
               select Reminder(reminder.TitleKey, reminder.TickerKey, time);
    }

    Notification Reminder(string titleKey, string tickerKey, DateTime time)
    {
        var table = texts.In("NATIVE");
        Log.Info("#LocalPush# Creating pending notification with title " + table.Get(titleKey));
        return new Notification(table.Get(titleKey), table.Get(tickerKey), time);
    }

    /// <summary>
    /// Runs the generators anew at each enumeration. A tracking type "quest" is stored as
    /// {"TrackingType":"quest"}, which `SendNotificationEvent` reads after a click.
    /// </summary>
    IEnumerable<Notification> Generated() =>
        from batch in _generators.Select(generator => generator.GenerateNotifications()).TakeWhile(batch => batch is not null)
        from pending in batch!.OfType<PendingNotification>()
        select new Notification(pending.Title, pending.SubTitle, pending.Date, JsonConvert.SerializeObject(new { pending.TrackingType }));

    void SendNotificationEvent(Notification clicked)
    {
        Log.Info($"#LocalPush# Clicked en notification {clicked.Title} | {clicked.Data}");
        // Null data is read as an empty object, so a click on such a notification is logged but
        // sends no event.
        var data = JsonConvert.DeserializeObject<Dictionary<string, string?>>(clicked.Data ?? "{}")!;
        if (data.GetValueOrDefault(TrackingType) is { Length: > 0 } type)
            analytics.SendEvent(new DesignEvent(type, Categories: ["NOTIFICATION_CLICK"]));
    }
}

sealed class NotificationsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new ReminderSettings());
        // Registered under both types: the interface exposes `Initialize`, and the class itself
        // lets other code subscribe generators.
        builder.RegisterOnNode<LocalPushNotificationApi>().AsSelf().As<IInitializable>();
    }
}
