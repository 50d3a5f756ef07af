namespace Gorvash.Menus;

/// <summary>`Cooldown` returns the seconds until new quests come, or until these end if `AreMoreComing` is false.</summary>
sealed record SeasonQuestGroupUIModel(IReadOnlyList<QuestUIModel> Quests, Func<int> Cooldown, bool AreMoreComing = true);

/// <summary>The quests of one kind under their heading, in as many columns as they need.</summary>
sealed class QuestGroupWidget : PooledWidget<SeasonQuestGroupUIModel>
{
    const int Rows = 3;
    const float CardWidth = 576, CardHeight = 156, HeadHeight = 76, Gap = Theme.GapBetweenCards;

    [Assigned] internal BatchedWidgetsPool<SeasonQuestWidget, QuestUIModel> Quests = null!;
    [Assigned] internal EndSeasonWidget Cooldown = null!;

    public static Node Layout(string titleKey)
    {
        var group = new QuestGroupWidget();
        group.Quests = new(() => SeasonQuestWidget.Card(CardWidth), initialSize: 0);
        return new Node(titleKey, Place.Item(CardWidth, 0)) {
            group,
            Labels.Plain(titleKey, Theme.Head, Place.At(4, 0, 200, 64), Align.Left),
            EndSeasonWidget.Layout(Place.At(208, 14, CardWidth - 212, 40), Theme.Small, Align.Right).As(out group.Cooldown),
            new Node("Quests") { group.Quests },
        };
    }

    public override void RefreshData()
    {
        Cooldown.SetData(new(Model.AreMoreComing ? "UI_QUESTS_NEW_IN" : "UI_SEASON_PASS_ENDS_IN", Model.Cooldown));
        Quests.Show(Model.Quests);
        foreach (var (index, quest) in Quests.Widgets.Index())
        {
            var (column, row) = Math.DivRem(index, Rows);
            quest.Node.Rect.MoveTo(Place.At(column * (CardWidth + Gap), HeadHeight + row * (CardHeight + Gap), CardWidth, CardHeight));
        }

        var columns = Math.Max(1, (Model.Quests.Count + Rows - 1) / Rows);
        Node.Rect.SizeDelta = Node.Rect.SizeDelta with { X = columns * (CardWidth + Gap) - Gap };
    }
}

/// <summary>The text of `TextKey` has one placeholder, for the time left.</summary>
sealed record EndSeasonUIModel(string TextKey, Func<int> TimeLeft);

/// <summary>A clock and a countdown, such as "Ends in 18d 6h", that stops at 0.</summary>
sealed class EndSeasonWidget : PooledWidget<EndSeasonUIModel>
{
    readonly TimeLeftLabel _words = new();

    public static Node Layout(Place place, TextStyle style, Align align)
    {
        var countdown = new EndSeasonWidget();
        return Panels.Row("Countdown", place, gap: 10, align).With(countdown).Holding(
            Pictures.Icon("icon_clock", style.Size * 1.1f),
            Labels.Blank("Time", style, Place.Item(Place.Hug, 40)).With(countdown._words));
    }

    public override void RefreshData() => _words.Follow(Model.TimeLeft, Model.TextKey);
}
