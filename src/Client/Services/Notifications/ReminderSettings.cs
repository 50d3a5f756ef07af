namespace Gorvash.Client;

/// So many days after the player was last here. The keys are of the table NATIVE.
sealed record PlayNotification(int DaysWithoutPlaying, string TitleKey, string TickerKey);

/// At a local hour, so many days after the first session.
sealed record WakeUpNotification(int DaysFromRegister, int Hour, string TitleKey, string TickerKey);

sealed record ReminderSettings
{
    /// Names in the desktop's icon theme.
    public string IconSmall { get; init; } = "icon_small";

    public string IconLarge { get; init; } = "icon_large";

    public PlayNotification[] PlayNotifications { get; init; } =
    [
        new(1, "REMINDER_GIFT_TITLE", "REMINDER_GIFT_TEXT"),
        new(3, "REMINDER_QUESTS_TITLE", "REMINDER_QUESTS_TEXT"),
    ];

    public WakeUpNotification[] WakeUpNotifications { get; init; } = [new(2, 19, "REMINDER_ROAD_TITLE", "REMINDER_ROAD_TEXT")];
}
