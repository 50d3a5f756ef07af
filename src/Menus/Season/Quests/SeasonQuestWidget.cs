/*
 * Shows one quest either as a separate card or as a row inside a panel. `Card` and `Row` build
 * different trees around the same widget and assign its fields, and `Tone`, which only a card has,
 * tells the two apart later. `RefreshData` fills in what depends on the model alone and ends with
 * `ShowProgress`, which sets the bar, the tick and the plate. `ShowProgress` can also be called by
 * itself with another amount, but only after a model has been set.
 */
namespace Gorvash.Menus;

/// <summary>If `HeroId` is set, the hero's face is shown instead of the icon.</summary>
sealed record QuestUIModel(string Desc, string QuestIconName, int CurrentGoalValue, int TotalGoalValue, IResourceUIModel RewardResource)
{
    public eQuestType QuestType { get; init; }
    public string? HeroId { get; init; }
    public bool IsNew { get; init; }

    /// <summary>True if the quest makes progress, but pays only with a premium pass that the player doesn't have.</summary>
    public bool IsLocked { get; init; }

    public bool IsPremiumQuest => QuestType == eQuestType.SEASON_PREMIUM;
}

/// <summary>One quest: what to do, how far it has come, and what it pays.</summary>
sealed class SeasonQuestWidget : PooledWidget<QuestUIModel>
{
    [Assigned] internal Image Plate = null!;
    [Assigned] internal Node Picture = null!;
    /// <summary>
    /// Null in a row. `IsCard` relies on this, so a row must not assign it.
    /// </summary>
    [Assigned(Optional = true)] internal Image? Tone;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal Label Description = null!;
    [Assigned] internal ProgressBarWidget Bar = null!;
    [Assigned] internal ResourceWidget Reward = null!;
    [Assigned] internal Node NewMark = null!, Lock = null!, Done = null!;

    bool IsCard => Tone is not null;

    /// <summary>Builds a separate panel, 156 high. The description can take two lines, so the numbers are inside the bar.</summary>
    public static Node Card(float width)
    {
        const float Height = 156, Margin = 17, Side = 116, Left = 154, Right = 164;

        var quest = new SeasonQuestWidget();
        var picture = Place.At(Margin, Margin, Side, Side);
        // At a width of 576 the bar is 576 - 154 - 164 = 258 wide, which leaves the right side
        // free for the reward.
        var bar = Place.At(Left, Height - Theme.PanelLip - Margin - Theme.WideBar.Height, width - Left - Right, Theme.WideBar.Height);
        // The picture and the face share one place, because `RefreshData` shows only one of them.
        return new Node("Quest", Place.Item(width, Height)) {
            quest,
            new Image(Theme.Panel).As(out quest.Plate),
            Cards.Showcase(picture, Theme.PrizeBlue, Pictures.Icon(null, 70).As(out quest.Icon)).As(out quest.Tone).As(out quest.Picture),
            Portraits.Face(picture).As(out quest.Hero),
            Labels.Blank("Description", Theme.Label, Place.At(Left, 12, width - Left - 32, 76), Align.Left).As(out quest.Description),
            Bars.Progress("Bar", Theme.WideBar, Theme.Sky, bar, Theme.Small).As(out quest.Bar),
            Prices.Amount(Theme.Number, Place.BottomRight(140, 48).Inset(12, 19)).As(out quest.Reward),
            Panels.Tag("UI_NEW", Theme.Gain, Place.TopLeft(Place.Hug, 36).Inset(-6, -10)).As(out quest.NewMark),
            Badges.Lock().As(out quest.Lock),
            Badges.Tick().As(out quest.Done),
        };
    }

    /// <summary>Builds a row for a panel, 106 high, with the numbers above the bar.</summary>
    public static Node Row(float width)
    {
        const float Height = 106, Side = 82, Left = 116, BarRight = 206;

        var quest = new SeasonQuestWidget();
        var picture = Place.At(18, 12, Side, Side);
        var onPicture = Place.At(72, 62, 40, 40);
        var words = Place.At(Left, 10, width - Left - BarRight, 48);
        // The bar has to come before the words: the numbers label is stored in
        // `quest.Bar.ProgressLabel`, which fails while `quest.Bar` is still null.
        return new Node("Quest", Place.Item(width, Height)) {
            quest,
            new Image(Theme.Well).As(out quest.Plate),
            Pictures.Named(null, Place.At(24, 18, 70, 70)).As(out quest.Icon).As(out quest.Picture),
            Portraits.Face(picture).As(out quest.Hero),
            Bars.Progress("Bar", Theme.Bar, Theme.Sky, Place.At(Left, 64, width - Left - BarRight, Theme.Bar.Height)).As(out quest.Bar),
            Panels.Row("Words", words).Holding(
                Labels.Blank("Description", Theme.Label, Place.Item(0, 48).Flexible(), Align.Left).As(out quest.Description),
                Labels.Blank("Numbers", Theme.Label, Place.Item(Place.Hug, 48), Align.Right, Theme.Secondary)
                    .As(out quest.Bar.ProgressLabel)),
            Prices.Amount(Theme.Head, Place.Right(178, 64).Inset(12, 0)).As(out quest.Reward),
            Panels.Tag("UI_NEW", Theme.Gain, Place.TopLeft(Place.Hug, 36).Inset(-6, -10)).As(out quest.NewMark),
            Badges.Lock(onPicture).As(out quest.Lock),
            Badges.Tick(onPicture).As(out quest.Done),
        };
    }

    public override void RefreshData()
    {
        // Skipped in a row, where `Tone` is null. Premium quests have no case of their own and get
        // the blue; their plate sets them apart.
        Tone?.Colour = Model.QuestType switch
        {
            eQuestType.DAILY => Theme.PrizeSky,
            eQuestType.SPECIAL => Theme.PrizeAmber,
            _ => Theme.PrizeBlue,
        };

        // These two are opposites, so the widget also turns out right when it is reused for a
        // quest of the other kind.
        Hero.Node.Active = Model.HeroId is not null;
        Picture.Active = Model.HeroId is null;
        if (Model.HeroId is null) Icon.Load(Model.QuestIconName);
        else Hero.Show(Model.HeroId);

        Description.Text = Model.Desc;
        Reward.SetData(Model.RewardResource);
        NewMark.Active = Model.IsNew;
        Lock.Active = Model.IsLocked;
        ShowProgress(Model.CurrentGoalValue);
    }

    /// <summary>
    /// Takes the amount as a parameter, so the bar can stand at a value other than the model's. The
    /// goal, the lock and the quest type still come from the model.
    /// </summary>
    public void ShowProgress(int amount)
    {
        // Reaching the goal exactly is enough, and going past it counts too: 5 of 5 and 6 of 5 are
        // both done.
        var isDone = amount >= Model.TotalGoalValue;
        Bar.SetData(new ProgressBarUIModel(amount, Model.TotalGoalValue));
        // A card at 3 of 5 has a sky bar that changes at 5 of 5, while a row has the gain colour
        // from the start.
        Bar.Filling.Colour = isDone || !IsCard ? Theme.Gain : Theme.Sky;
        // A locked quest that reaches its goal gets the finished bar colour but no tick, since it
        // doesn't pay yet.
        Done.Active = isDone && !Model.IsLocked;

        var card = Model.IsPremiumQuest ? Theme.Berry : Theme.Panel;
        var row = Done.Active ? Theme.DoneWell : Theme.Well;
        // The plate of a card depends on the quest type, that of a row on the tick. A row that is
        // done but locked therefore keeps the plain well.
        Plate.Sprite = IsCard ? card : row;
    }
}
