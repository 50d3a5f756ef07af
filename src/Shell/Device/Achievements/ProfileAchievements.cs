namespace Gorvash.Shell;

sealed record AchievementRecord(string NativeId, double PercentCompleted)
{
    public bool Completed => PercentCompleted >= 100;
}

/// <summary>The achievements that there are, by native id, with the number of steps that each takes.</summary>
sealed record AchievementCatalogue(IReadOnlyDictionary<string, int> Steps);

/// <summary>
/// Replaces a platform's games service. Keeps achievements in the profile, and answers one picture later, like a real one.
/// </summary>
sealed class ProfileAchievements(AchievementCatalogue catalogue, Preferences preferences, NodeTree tree)
{
    public bool IsSignedIn { get; set; } = true;

    public void Load(Action<AchievementRecord[]?> onLoaded) =>
        Later(() => onLoaded([.. catalogue.Steps.Keys.Select(id => new AchievementRecord(id, PercentOf(id)))]));

    public void ReportProgress(string nativeId, double percent, Action<bool> onAnswer) => Later(() => onAnswer(Store(nativeId, percent)));

    public void Increment(string nativeId, int steps, Action<bool> onAnswer) => Later(() => onAnswer(
        catalogue.Steps.TryGetValue(nativeId, out var total)
        && Store(nativeId, (Math.Round(PercentOf(nativeId) * total / 100) + steps) * 100 / total)));

    static Setting<float> Progress(string nativeId) => new("achievement:" + nativeId, 0);

    double PercentOf(string nativeId) => preferences.Get(Progress(nativeId));

    /// <summary>What has been unlocked stays so.</summary>
    bool Store(string nativeId, double percent)
    {
        if (!catalogue.Steps.ContainsKey(nativeId)) return false;

        if (PercentOf(nativeId) < 100) preferences.Set(Progress(nativeId), (float)Math.Clamp(percent, 0, 100));
        return preferences.TrySave();
    }

    void Later(Action answer) => tree.Main.Root.After(0, answer);
}
