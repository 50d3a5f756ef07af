/*
 * Shows a player's heroes as cards in a scrolling grid. `Layout` builds the page and gives the
 * pool a function that makes cards. `Refresh` has the pool show the model's heroes, and `PostHide`
 * hands the cards back. Each card fills itself in `RefreshData` and leaves rank, trophies and bar
 * to the `HeroProgressWidget` inside it.
 */
namespace Gorvash.Menus;

/// <summary>The profile's page of heroes, including those that the player hasn't unlocked.</summary>
sealed class UserInfoCharactersSubmenu : SubMenu<UserInfoUIModel>
{
    [Assigned] internal BatchedWidgetsPool<UserInfoCharacterWidget, UserInfoCharacterUIModel> Heroes = null!;

    public static Node Layout()
    {
        var page = new UserInfoCharactersSubmenu();
        var list = Lists.Scrolling("Heroes", Axis.Vertical, Place.Within(new Edges(32, Frames.HeadHeight - 16, 32, 0)), 0, out var items);
        // The grid's height follows its content, so the list can scroll however many heroes there
        // are.
        items.Add(new Node("Grid", Place.Item(0, Place.Hug)) { new GridLayout(592, 272, Theme.GapBetweenCards) })
            .With(page.Heroes = new(UserInfoCharacterWidget.Layout));
        return new Node("Heroes") { page, new CanvasGroup(), list };
    }

    public override void Refresh() => Heroes.Show(Model.CharactersSubmenuModel);

    /// <summary>
    /// After this the grid is empty until `Refresh` runs again.
    /// </summary>
    protected override void PostHide() => Heroes.DespawnWidgets();
}

sealed class UserInfoCharacterWidget : PooledWidget<UserInfoCharacterUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal Image Plate = null!;
    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal Node Lock = null!;
    [Assigned] internal Label Name = null!, Games = null!;
    [Assigned] internal HeroProgressWidget Progress = null!;

    public static Node Layout()
    {
        var card = new UserInfoCharacterWidget();
        var progress = card.Progress = new HeroProgressWidget { UsesShortName = true };
        // The places are fixed and fit the grid's cell of 592 by 272. The name starts at 264 and
        // is 304 wide, so it ends at 568, 24 short of the edge, and so does the progress (256 +
        // 312). If you change the cell's size, change these too.
        return Panels.Plate("Hero", Theme.Panel, Place.Fill).As(out card.Plate).With(card).Holding(
            Portraits.Face(Place.At(24, 24, 216, 216)).As(out card.Portrait).Holding(Badges.Lock().As(out card.Lock)),
            Labels.Blank("Name", Theme.Head, Place.At(264, 20, 304, 60), Align.Left).As(out card.Name),
            Labels.Blank("Games", Theme.Small, Place.At(264, 80, 304, 40), Align.Left, Theme.Secondary).As(out card.Games),
            new Node("Progress", Place.At(256, 132, 312, 108)) { progress }.Holding(
                Pictures.Named(null, Place.At(0, 0, 88, 88)).As(out progress.RankIcon),
                Labels.Blank("League", Theme.Label, Place.At(96, 0, 216, 40), Align.Left).As(out progress.RankName),
                Pictures.Named("currency_trophy", Place.At(94, 42, 38, 38)),
                Labels.Blank("Trophies", Theme.Label, Place.At(138, 42, 174, 40), Align.Left).As(out progress.Trophies),
                Bars.Trough("Way", Theme.RowBar, Place.At(8, 92, 304, Theme.RowBar.Height))
                    .Holding(Bars.Filling("Filling", Theme.RowBar, Theme.Coins).As(out progress.Bar))));
    }

    /// <summary>
    /// Sets every part for locked and unlocked heroes alike, because a pooled card may have shown
    /// another hero before. If `Lock` were only ever switched on, for example, an unlocked hero
    /// could appear with the lock of the last one.
    /// </summary>
    public override void RefreshData()
    {
        Plate.Sprite = Model.IsUnlocked ? Theme.Panel : Theme.Deep;
        Portrait.Show(Model.SkinId, Model.IsUnlocked ? ToyMood.Idle : ToyMood.Unlit);
        Lock.Active = !Model.IsUnlocked;
        Name.Text = Model.Name;
        Games.Text = _texts.Get("UI_PROFILE_MATCHES", MoneyUtils.ToReadableMoney(Model.PlaysAmount));
        Progress.SetData(Model.CharacterProgressModel);
    }
}
