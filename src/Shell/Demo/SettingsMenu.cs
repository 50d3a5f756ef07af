/*
 * Builds a screen with a turnable toy, a button that takes its photo, and the player's id with a
 * copy button. `Build` creates the menu object first, so that the `As(out ...)` calls can fill its
 * fields while the nodes are put together. The button handlers and `Refresh` rely on those fields,
 * so a usable menu comes from `Build`, not from the constructor alone.
 */
namespace Gorvash.Shell;

/// <summary>
/// The shell has no settings. Instead, this shows three small components: they turn a toy, take its photo, and copy a text.
/// </summary>
sealed class SettingsMenu : ShellMenu
{
    [Inject] readonly UserModel _user = null!;

    Label _id = null!;
    SnapshotCamera _camera = null!;
    CopyToClipboard _copier = null!;
    GorvashButton _copy = null!, _snapshot = null!;
    CharacterDisplayerView _toy = null!;

    public static Node Build()
    {
        var menu = new SettingsMenu();
        var photo = CharacterDisplayerView.Create(Place.Fill, ToyFraming.Whole).As(out menu._toy)
            .With(new SnapshotCamera().As(out menu._camera));
        return ShellFrames.Screen(menu, "SHELL_SETTINGS",
            Panels.Plate("Photo", Theme.Panel, Place.At(460, 176, 1000, 680)).Holding(
                Cards.Showcase(Place.At(64, 32, 872, 490), Theme.PrizeSky, photo),
                Buttons.Text("Snapshot", "SHELL_SNAPSHOT", Theme.Mint, Place.BottomCentre(400, 104).Inset(0, 32)).As(out menu._snapshot)),
            Panels.Plate("Player", Theme.Panel, Place.At(460, 880, 1000, 152)).Holding(
                Labels.Plain("SHELL_PLAYER_ID", Theme.Small, Place.At(40, 24, 760, 40), Align.Left, Theme.Secondary),
                Labels.Blank("Id", Theme.Number, Place.At(40, 64, 780, 56), Align.Left).As(out menu._id),
                Buttons.Icon("Copy", "icon_copy", Theme.Violet, Place.Right(104, 104).Inset(32, 4)).As(out menu._copy)
                    .With(new CopyToClipboard(menu._id).As(out menu._copier))));
    }

    protected override void SubscribeToEventsInternal()
    {
        On(_copy, _copier.Copy);
        On(_snapshot, _camera.TakeSnapshot);
    }

    protected override void Refresh()
    {
        _id.Text = _user.Id;
        _toy.Show("HERO_ZODO", ToyMood.Cheering);
        // The check keeps a repeated `Refresh` from adding a second rotator to the same node. The
        // `!` takes it that `Animator` is set by this point, after `Show`.
        if (_toy.Node.Get<RotateTargetByTouch>() is null) _toy.Node.Add(new RotateTargetByTouch(_toy.Animator!.Node));
        // Stays after `Show`, so that the snapshot is asked for with the hero and mood already
        // chosen.
        _camera.TakeSnapshot();
    }
}
