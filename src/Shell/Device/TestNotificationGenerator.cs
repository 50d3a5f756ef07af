using Gorvash.Client;

namespace Gorvash.Workshop.Shell;

/// Two notifications, five and ten seconds after the player has turned away.
sealed class TestNotificationGenerator(TimeProvider clock) : LocalPushNotificationGenerator
{
    public override PendingNotification[] GenerateNotifications() => [Example(0), Example(1)];

    PendingNotification Example(int index) =>
        new($"TITLE_{index}", $"SUBTITLE_{index}", $"DESCRIPTION_{index}", $"TEST_{index}", clock, seconds: (index + 1) * 5)
        {
            ImageUrl = $"IMAGEURL_{index}",
        };
}
