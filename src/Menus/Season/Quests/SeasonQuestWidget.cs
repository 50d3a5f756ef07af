namespace Gorvash.Menus;

/// A quest with a hero shows the hero's face in place of its icon.
sealed record QuestUIModel(string Desc, string QuestIconName, int CurrentGoalValue, int TotalGoalValue, IResourceUIModel Reward)
{
    public eQuestType QuestType { get; init; }
    public string? HeroId { get; init; }
    public bool IsNew { get; init; }

    /// It counts, but pays only with the premium pass.
    public bool IsLocked { get; init; }

    public bool IsPremiumQuest => QuestType == eQuestType.SEASON_PREMIUM;
}

/// One quest: what to do, how far it has come, and what it pays.
sealed class SeasonQuestWidget : PooledWidget<QuestUIModel>
{
    [Assigned] internal Image Plate = null!, Tone = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal HeroPicture Hero = null!;
    [Assigned] internal Label Description = null!;
    [Assigned] internal ProgressBarWidget Bar = null!;
    [Assigned] internal ResourceWidget Reward = null!;
    [Assigned] internal Node NewMark = null!, Lock = null!, Done = null!;

    /// From 106 high upwards.
    public static Node Layout(float width, float height)
    {
        var quest = new SeasonQuestWidget();
        var margin = MathF.Round(height / 9);
        var face = height - Theme.PanelLip;
        var side = face - 2 * margin;
        var picture = Place.At(margin, margin, side, side);
        var left = side + 2 * margin + 4;
        var bar = Place.At(left, face - margin - 34, width - left - 160, Theme.Bar.Height);
        return new Node("Quest", Place.Item(width, height)) {
            quest,
            new Image(Theme.Panel).As(out quest.Plate),
            Cards.Showcase(picture, Theme.PrizeBlue, Pictures.Icon(null, side * .6f).As(out quest.Icon)).As(out quest.Tone),
            Portraits.Face(picture).As(out quest.Hero),
            Labels.Blank("Description", Theme.Label, Place.At(left, margin, width - left - 32, side - 40), Align.Left)
                .As(out quest.Description),
            Bars.Progress("Bar", Theme.Bar, Theme.Sky, bar, Theme.Tiny).As(out quest.Bar),
            Prices.Amount(Theme.Number, Place.At(width - 152, face - margin - 45, 136, 48)).As(out quest.Reward),
            Panels.Tag("UI_NEW", Theme.Gain, Place.TopLeft(Place.Hug, 36).Inset(-6, -10)).As(out quest.NewMark),
            Badges.Lock().As(out quest.Lock),
            Badges.Tick().As(out quest.Done),
        };
    }

    public override void RefreshData()
    {
        Plate.Sprite = Model.IsPremiumQuest ? Theme.Berry : Theme.Panel;
        Tone.Colour = Model.QuestType switch
        {
            eQuestType.DAILY => Theme.PrizeSky,
            eQuestType.SPECIAL => Theme.PrizeAmber,
            _ => Theme.PrizeBlue,
        };

        Hero.Node.Active = Model.HeroId is not null;
        Tone.Node.Active = Model.HeroId is null;
        if (Model.HeroId is null) Icon.Load(Model.QuestIconName);
        else Hero.Show(Model.HeroId);

        Description.Text = Model.Desc;
        Reward.SetData(Model.Reward);
        NewMark.Active = Model.IsNew;
        Lock.Active = Model.IsLocked;
        ShowProgress(Model.CurrentGoalValue);
    }

    public void ShowProgress(int amount)
    {
        var isDone = amount >= Model.TotalGoalValue;
        Bar.SetData(new ProgressBarUIModel(amount, Model.TotalGoalValue));
        Bar.Filling.Colour = isDone ? Theme.Gain : Theme.Sky;
        Done.Active = isDone && !Model.IsLocked;
    }
}
