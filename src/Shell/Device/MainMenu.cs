/*
 * Lays out four cards in a row and keeps two of them up to date. `Build` captures the labels and
 * buttons of the video and achievement cards in the menu's fields; the other two cards have fixed
 * texts and nothing to press. A press only starts something in a service, and its result appears
 * when `Refresh` next reads that service's numbers.
 */
namespace Gorvash.Shell;

/// <summary>A card for each of the device's services that has something to show: videos, achievements, notifications and bundles.</summary>
sealed class MainMenu : ShellMenu
{
    const string Achievement = DiAchievementSystemInstallerExampe.Achievement;

    static readonly Place ButtonPlace = Place.BottomCentre(358, 104).Inset(0, 36);

    [Inject] readonly VideoAdSystem _videos = null!;
    [Inject] readonly AchievementSystem _achievements = null!;
    [Inject] readonly Texts _texts = null!;

    GorvashButton _video = null!, _step = null!;
    Label _watched = null!, _progress = null!;

    public static Node Build()
    {
        var menu = new MainMenu();
        return ShellFrames.Screen(menu, "SHELL_DEVICE", Panels.Row("Cards", ShellFrames.Body, Theme.GapBetweenCards).Holding(
            Card("DEVICE_VIDEO", "icon_skip", Theme.PrizeBlue,
                State().As(out menu._watched),
                Buttons.Text("Video", "DEVICE_WATCH", Theme.Gold, ButtonPlace).As(out menu._video)),
            Card("DEVICE_ACHIEVEMENT", "icon_crown", Theme.PrizeAmber,
                State().As(out menu._progress),
                Buttons.Text("Step", "DEVICE_STEP", Theme.Mint, ButtonPlace).As(out menu._step)),
            Card("DEVICE_NOTICES", "icon_clock", Theme.PrizeMint, State("DEVICE_NOTICES_STATE", height: 220)),
            Card("DEVICE_BUNDLE", "bundled_parcel", Theme.PrizeSky, State("DEVICE_BUNDLE_STATE", height: 220))));
    }

    protected override void SubscribeToEventsInternal()
    {
        On(_video, () => _videos.ShowVideo("MAIN_MENU"));
        // Returns before the platform has answered. The label changes only after the achievement
        // system has loaded the records again.
        On(_step, () => _achievements.AddProgress(Achievement, 1));
    }

    /// <summary>Refreshes in each picture, because neither service reports when its numbers have changed.</summary>
    protected override void OnUpdate() => Refresh();

    protected override void Refresh()
    {
        // Both values come from the records that the achievement system keeps, so reading them in
        // each picture sends nothing to the platform. Before its first answer, or while signed
        // out, they are false and 0.
        var isUnlocked = _achievements.IsUnlocked(Achievement);
        var percent = _achievements.GetProgress(Achievement);
        _progress.Text = _texts.Get(isUnlocked ? "DEVICE_ACHIEVEMENT_DONE" : "DEVICE_ACHIEVEMENT_STATE", percent);
        _step.Interactable = !isUnlocked;
        _watched.Text = _texts.Get("DEVICE_VIDEO_STATE", _videos.WatchedVideos, _videos.MaxDailyVideos);
        _video.Interactable = _videos.IsVideoAvailable;
    }

    /// <summary>
    /// The showcase and title leave equal margins: 20 + 398 + 20 = 438. The title's key also names
    /// the plate, and `content` is added after the shared parts.
    /// </summary>
    static Node Card(string titleKey, string picture, Colour tone, params ReadOnlySpan<Node> content) =>
        Panels.Plate(titleKey, Theme.Panel, Place.Item(438, 720)).Holding(
            Cards.Showcase(Place.At(20, 20, 398, 320), tone, Pictures.Icon(picture, 190)),
            Labels.Plain(titleKey, Theme.Head, Place.At(20, 356, 398, 64))).Holding(content);

    /// <summary>
    /// Begins below the title, which ends at 356 + 64 = 420. The height of 120 leaves room for a
    /// button; a card without one can use 220, which ends at 652 of 720.
    /// </summary>
    static Node State(string? key = null, float height = 120) =>
        Labels.Sentence("State", Place.At(36, 432, 366, height), Align.Top, key: key);
}
