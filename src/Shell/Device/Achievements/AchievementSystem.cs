namespace Gorvash.Shell;

/// <summary>Translates the game's achievement ids to a platform's. A game has one container for each platform.</summary>
interface IAchievementsContainer
{
    /// <summary>Empty for an id that it doesn't know.</summary>
    string? GetAchivementNativeId(string id);
}

abstract record AchievementEvent(string Id, string NativeId) : IMessageBusEvent;

sealed record AchievementUnlockedEvent(string Id, string NativeId) : AchievementEvent(Id, NativeId);

sealed record AchievementProgressUpdatedEvent(string Id, string NativeId, int ProgressDelta) : AchievementEvent(Id, NativeId);

/// <summary>
/// Lets the game use its own ids for a platform's achievements. It keeps the platform's last answer, and asks again after each change.
/// </summary>
abstract class AchievementSystem(IAchievementsContainer container, ProfileAchievements platform, IMessageBus bus) : IInitializable
{
    AchievementRecord[] _achievements = [];

    protected ProfileAchievements Platform => platform;

    public void Initialize() => RefreshAchievements();

    public AchievementRecord? FindAchievement(string id) =>
        NativeIdOf(id) is { } nativeId ? Array.Find(_achievements, record => record.NativeId == nativeId) : null;

    public bool IsUnlocked(string id) => FindAchievement(id) is { Completed: true };

    /// <summary>From 0 to 100.</summary>
    public double GetProgress(string id) => FindAchievement(id)?.PercentCompleted ?? 0;

    /// <summary>Returns whether the platform was asked.</summary>
    public bool Unlock(string id)
    {
        if (NativeIdOf(id) is not { } nativeId) return false;

        platform.ReportProgress(nativeId, 100, succeeded =>
        {
            if (!succeeded) return;
            bus.Notify(new AchievementUnlockedEvent(id, nativeId));
            RefreshAchievements();
        });
        return true;
    }

    /// <summary>Returns whether the platform was asked.</summary>
    public bool AddProgress(string id, int delta)
    {
        if (NativeIdOf(id) is not { } nativeId) return false;

        SendProgress(nativeId, delta, succeeded =>
        {
            if (!succeeded) return;
            bus.Notify(new AchievementProgressUpdatedEvent(id, nativeId, delta));
            RefreshAchievements(then: () =>
            {
                if (GetProgress(id) >= 100) Unlock(id);
            });
        });
        return true;
    }

    protected abstract void SendProgress(string nativeId, int delta, Action<bool> onAnswer);

    string? NativeIdOf(string id) =>
        platform.IsSignedIn && id != "" && container.GetAchivementNativeId(id) is { Length: > 0 } nativeId ? nativeId : null;

    void RefreshAchievements(Action? then = null)
    {
        if (!platform.IsSignedIn) return;

        platform.Load(records =>
        {
            if (records is null) return;
            _achievements = records;
            then?.Invoke();
        });
    }
}

/// <summary>Progress is a number of steps.</summary>
sealed class AndroidAchievementSystem(IAchievementsContainer container, ProfileAchievements platform, IMessageBus bus)
    : AchievementSystem(container, platform, bus)
{
    protected override void SendProgress(string nativeId, int delta, Action<bool> onAnswer) =>
        Platform.Increment(nativeId, delta, onAnswer);
}

/// <summary>Progress is a percentage, and takes the place of the one before.</summary>
sealed class iOSAchievementSystem(IAchievementsContainer container, ProfileAchievements platform, IMessageBus bus)
    : AchievementSystem(container, platform, bus)
{
    protected override void SendProgress(string nativeId, int delta, Action<bool> onAnswer) =>
        Platform.ReportProgress(nativeId, delta, onAnswer);
}
