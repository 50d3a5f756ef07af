using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>
/// The quests that the match has advanced, three to a page. Hidden if there are none.
/// When a page is first shown, its quests count up one after another.
/// </summary>
sealed class GameSummaryQuestGroupWidget : PooledWidget<IReadOnlyList<GameSummaryQuestUIModel>>
{
    const int MaxMissionsPerPage = 3;
    const float WaitSeconds = .4f, CountSeconds = .5f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Assigned] internal BatchedWidgetsPool<SeasonQuestWidget, QuestUIModel> Rows = null!;
    [Assigned] internal GorvashButton PreviousButton = null!, NextButton = null!;
    [Assigned] internal Label PageNumber = null!;
    [Assigned] internal Node Paging = null!;

    readonly HashSet<int> _seenPages = [];
    Sequence? _counting;
    int _currentPage;

    int TotalPages => (Model.Count + MaxMissionsPerPage - 1) / MaxMissionsPerPage;

    public static Node Layout(Place place)
    {
        var quests = new GameSummaryQuestGroupWidget { Rows = new(() => SeasonQuestWidget.Row(1024), MaxMissionsPerPage) };
        return Panels.Plate("Quests", Theme.Deep, place).With(quests).Holding(
            Pictures.Named("icon_quests", Place.At(28, 20, 76, 76)),
            Labels.Plain("UI_SEASON_PASS_QUESTS", Theme.Head, Place.At(116, 24, 400, 64), Align.Left),
            Panels.Row("Paging", Place.TopRight(300, 80).Inset(24, 18), gap: 12, Align.Right).As(out quests.Paging).Holding(
                PageButton("PreviousQuests", "icon_back").As(out quests.PreviousButton),
                Labels.Blank("Page", Theme.Label, Place.Item(72, 48)).As(out quests.PageNumber),
                PageButton("NextQuests", "icon_next").As(out quests.NextButton)),
            Panels.Column("Rows", Place.Within(new Edges(24, 118, 24, 16)), gap: 12).With(quests.Rows));
    }

    public override void RefreshData()
    {
        Node.Active = Model.Count > 0;
        _seenPages.Clear();
        ShowPage(0);
    }

    public void StopCounting() => _counting?.Kill();

    protected override void SubscribeToEventsInternal()
    {
        On(PreviousButton, () => ShowPage(_currentPage - 1));
        On(NextButton, () => ShowPage(_currentPage + 1));
    }

    static Node PageButton(string name, string icon) => Buttons.Plain(name, Theme.Violet, Place.Item(88, 80), Pictures.Icon(icon, 38));

    void ShowPage(int page)
    {
        _currentPage = page;
        Paging.Active = TotalPages > 1;
        PreviousButton.Interactable = page > 0;
        NextButton.Interactable = page < TotalPages - 1;
        PageNumber.Text = $"{page + 1}/{TotalPages}";

        var shown = Model.Skip(page * MaxMissionsPerPage).Take(MaxMissionsPerPage).ToList();
        StopCounting();
        if (shown.Count > 0 && _seenPages.Add(page)) CountUp(shown);
        else Rows.Show(shown.Select(row => row.Quest));
    }

    void CountUp(List<GameSummaryQuestUIModel> shown)
    {
        Rows.Show(shown.Select(row => row.Quest with { CurrentGoalValue = row.PrevGoalValue }));

        _counting = Node.Sequence().AppendInterval(WaitSeconds);
        foreach (var (widget, (quest, before)) in Rows.Widgets.Zip(shown))
        {
            _counting.AppendCallback(() => _sounds.PlaySound(eUISound.QuestProgressFill))
                .Append(Node.Tween(CountSeconds, t => widget.ShowProgress(before + (int)((quest.CurrentGoalValue - before) * t))));
            if (!quest.IsLocked && quest.CurrentGoalValue >= quest.TotalGoalValue)
                _counting.AppendCallback(() =>
                {
                    widget.Done.Punch(.5f, .4f);
                    _sounds.PlaySound(eUISound.QuestCompleted);
                });
        }
    }
}
