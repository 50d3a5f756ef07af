/*
 * Tests the local notifications with the test class itself as the clock: it derives from
 * TimeProvider, and moving _now moves time for the API. Losing focus makes the API collect and
 * schedule notifications, from its own reminders and from subscribed generators; regaining it
 * clears them. Focus sets the flag and steps the node tree so that the API notices. Two tests put
 * shell scripts in place of the desktop's programs and so run on Linux alone.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Tests.Services;

public sealed class NotificationTests : TimeProvider, IDisposable
{
    static readonly DateTime Noon = new(2026, 3, 10, 12, 0, 0);
    static readonly string Icon = Path.Combine(ContentFolder.Root, "pictures/scenery/game_icon.svg");

    readonly LogCapture _log = Log.Capture();
    readonly NodeTree _tree = new(install: builder => builder.RegisterModule(new EngineModule(ContentFolder.Root)));
    readonly Preferences _preferences = new();
    readonly LocalAnalytics _analytics = new();
    /// <summary>
    /// The first session begins at Noon, in Unix seconds, so reminders tied to the player's first
    /// days are counted from there.
    /// </summary>
    readonly UserModel _user = new() { FirstSession = (int)(Noon - DateTime.UnixEpoch).TotalSeconds };
    readonly LocalPushNotificationApi _api;
    DateTime _now = Noon;

    public NotificationTests()
    {
        var texts = _tree.Main.Scope.Resolve<Texts>();
        var desktop = _tree.Main.Scope.Resolve<DesktopNotifier>();
        var files = new ContentFiles(ContentFolder.Root);
        var (reminders, server) = (new ReminderSettings(), new CoreServerSettings());
        _api = new(_tree, desktop, reminders, [], server, _user, texts, files, _preferences, this, _analytics);
        // The API must be in the tree to receive its steps, and is initialized after that.
        _tree.Add(new Node("Notifications") { _api });
        _api.Initialize();
    }

    /// <summary>
    /// With UTC as the local zone, _now reads the same as local and as universal time.
    /// </summary>
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    /// <summary>
    /// Measured from the current _now and kept in scheduling order, not sorted by time.
    /// </summary>
    IEnumerable<double> HoursAhead => _api.Manager.Scheduled.Select(scheduled => (scheduled.DeliveryTime - _now).TotalHours);

    public override DateTimeOffset GetUtcNow() => new(_now, TimeSpan.Zero);

    public void Dispose()
    {
        _tree.Dispose();
        _log.Dispose();
    }

    /// <summary>
    /// Times in the night move to the eight o'clock hour and keep their minutes: 05:30 becomes
    /// 08:30, and 23:30 becomes 32.5 hours, 08:30 on the next day. 08:00 and 22:30 stay as they
    /// are.
    /// </summary>
    [Theory]
    [InlineData("05:30", 8.5)]
    [InlineData("08:00", 8)]
    [InlineData("22:30", 22.5)]
    [InlineData("23:30", 32.5)]
    public void Nobody_is_woken(string wanted, double hour) =>
        Assert.Equal(Noon.Date.AddHours(hour), new PendingNotification("", "", "", "", Noon.Date + TimeSpan.Parse(wanted)).Date);

    [Fact]
    public void Reminders_stand_while_the_player_is_away_but_not_those_whose_day_is_over()
    {
        Focus(false);
        Assert.Equal([24, 72, 55], HoursAhead);

        Focus(true);
        Assert.Empty(HoursAhead);

        // The reminder that stood 55 hours ahead fell at 19:00 two days after the first session.
        // Three days on it is past and drops out, while those at 24 and 72 hours are counted from
        // the new moment.
        _now = Noon.AddDays(3);
        Focus(false);
        Assert.Equal([24, 72], HoursAhead);

        Focus(true);
        // The setting is changed while focused, and the next loss of focus must schedule nothing.
        _preferences.Set(ReminderSettings.AreOn, false);
        Focus(false);
        Assert.Empty(HoursAhead);
    }

    [Fact]
    public void What_falls_due_is_shown_once_and_a_generator_without_an_array_silences_the_rest()
    {
        // The null entry inside the array is skipped and "Tea" still gets scheduled.
        _api.SubscribeNotificationGenerator(new Generator([null, new("Tea", "is ready", "", "X", this, seconds: 5)]));
        // A null array, unlike a null entry, ends the collecting, so the next generator's "Never"
        // is not scheduled. It would fall due at the same second as "Tea" and show up below.
        _api.SubscribeNotificationGenerator(new Generator(null));
        _api.SubscribeNotificationGenerator(new Generator([new("Never", "", "", "", this, seconds: 5)]));
        Focus(false);
        Assert.DoesNotContain(_log.Lines, line => line.Contains("#Notice#"));

        _now = Noon.AddSeconds(5);
        _tree.Run(.1f);

        Assert.EndsWith("#Notice# Tea: is ready", Assert.Single(_log.Lines, line => line.Contains("#Notice#")));
    }

    [Fact]
    public void A_click_on_the_desktop_is_reported_once()
    {
        if (!OperatingSystem.IsLinux()) return;
        var desktop = Path.GetTempFileName();
        // The script deletes itself, so it can run once, and prints "default", which is taken as a
        // click, if its fifth argument equals the title exactly. The title's dashes, semicolon and
        // $(x) would break that comparison if a shell or an option parser interpreted them.
        File.WriteAllText(desktop, "#!/bin/sh\nrm \"$0\"; [ \"$5\" = '--Tea; $(x)' ] && echo default\n");
        File.SetUnixFileMode(desktop, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        _tree.Main.Scope.Resolve<DesktopNotifier>().Program = desktop;
        _api.SubscribeNotificationGenerator(new Generator([new("--Tea; $(x)", "", "", "X", Noon)]));

        // The script runs as a separate process, so its answer is polled for, up to 6000 times 5
        // ms, or 30 seconds. Each Focus call also steps the tree.
        for (var tries = 0; tries < 6000 && _analytics.Events.Count == 0; tries++, Thread.Sleep(5)) Focus(false);
        // Another round of focus would expose a click that is reported twice.
        Focus(true);
        Focus(false);

        var click = Assert.IsType<DesignEvent>(Assert.Single(_analytics.Events));
        Assert.Equal(["NOTIFICATION_CLICK", "X"], [.. click.Categories!, click.Name]);
    }

    [Fact]
    public void What_is_due_after_quitting_is_left_to_the_desktop_until_the_next_start()
    {
        if (!OperatingSystem.IsLinux()) return;
        var (folder, desktop) = (Directory.CreateTempSubdirectory(), _tree.Main.Scope.Resolve<DesktopNotifier>());
        (desktop.Program, desktop.Timers) = ("notify-send", new DesktopTimers(StandIn("run"), StandIn("control")));
        _api.SubscribeNotificationGenerator(new Generator([new("$5 for tea", "", "", "X", Noon.AddHours(2))]));

        // Disposing the tree plays the part of quitting, and Initialize that of the next start.
        // The class's Dispose disposes the tree again afterwards, so a second call must not throw.
        _tree.Dispose();
        _api.Initialize();

        // Noon in Unix milliseconds, then the position in the schedule: three standing reminders
        // come first, so the generator's notification is number 4.
        var name = "gorvash-1773144000000-4";
        Assert.True(File.Exists(Icon));
        // The dollar sign in the title arrives doubled, which is how a systemd command line writes
        // a literal one.
        var message = $"notify-send --app-name=Gorvash --icon={Icon} -- $$5 for tea";
        Assert.Contains($"--unit={name} --on-calendar=2026-03-10 14:00:00 -- {message}", Calls("run", 4));
        // One call to the control program stops all the timers, hence the count of 1 for both the
        // first and the last name.
        Assert.Contains($"stop gorvash-1773144000000-1.timer", Calls("control", 1));
        Assert.Contains($"{name}.timer", Calls("control", 1));
        Assert.Empty(_preferences.Get(new Setting<string>("notificationsWithDesktop:DEFAULT", "")));
        folder.Delete(recursive: true);

        string StandIn(string program)
        {
            var path = Path.Combine(folder.FullName, program);
            // Appends the arguments of each run as one line to a file beside the script, which
            // Calls reads.
            File.WriteAllText(path, "#!/bin/sh\necho \"$*\" >>\"$0.calls\"\n");
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserExecute);
            return path;
        }

        string Calls(string program, int count)
        {
            var path = Path.Combine(folder.FullName, program + ".calls");
            // The scripts may still be running, so this waits up to 30 seconds for the exact
            // number of lines. After a timeout the text is read anyway and the assertion decides.
            SpinWait.SpinUntil(() => File.Exists(path) && File.ReadAllText(path).Count('\n') == count, TimeSpan.FromSeconds(30));
            return File.ReadAllText(path);
        }
    }

    void Focus(bool hasFocus)
    {
        _tree.Input.HasFocus = hasFocus;
        _tree.Step(.1f);
    }

    sealed class Generator(PendingNotification?[]? pending) : LocalPushNotificationGenerator
    {
        public override PendingNotification?[]? GenerateNotifications() => pending;
    }
}
