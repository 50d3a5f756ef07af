using System.Numerics;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuView : GorvashMenuView
{
    public const float CardWidth = 344, CardHeight = 416, Margin = 16;
    const float Gap = 26, SortingSeconds = .15f;
    const int Columns = 5;

    [Assigned] internal ScrollView List = null!;
    [Assigned] internal BatchedWidgetsPool<HeroSelectionCardWidget, HeroSelectionCardUIModel> Cards = null!;
    [Assigned] internal Label Count = null!, SortingLabel = null!;
    [Assigned] internal GorvashButton SortingButton = null!, QuestSortingButton = null!;

    List<HeroSelectionCardWidget> _order = [];
    eHeroSortingType _sorting;
    bool _questsFirst;

    public event Action<string>? CardClicked;

    public void SetData(IReadOnlyList<HeroSelectionCardUIModel> heroes)
    {
        Cards.Show(heroes);
        _order = [.. Cards.Widgets];
        _sorting = eHeroSortingType.TROPHIES;
        _questsFirst = false;

        var rows = (heroes.Count + Columns - 1) / Columns;
        List.Content.Rect.SizeDelta = new Vector2(0, rows * (CardHeight + Gap) - Gap + 2 * Margin);
        List.Offset = 0;
        Arrange(animated: false);
    }

    /// The same heroes as before. Each keeps its card.
    public void Refresh(IReadOnlyList<HeroSelectionCardUIModel> heroes)
    {
        foreach (var card in Cards.Widgets) card.SetData(heroes.Single(hero => hero.Id == card.Model.Id));
        Arrange(animated: true);
    }

    internal void OnCardClicked(string heroId) => CardClicked?.Invoke(heroId);

    protected override void SubscribeToEventsInternal()
    {
        On(SortingButton, () =>
        {
            _sorting = _sorting.Next();
            Arrange(animated: true);
        });
        On(QuestSortingButton, () =>
        {
            _questsFirst = !_questsFirst;
            Arrange(animated: true);
        });
    }

    /// Ties keep the order that they had.
    void Arrange(bool animated)
    {
        Count.Text = $"{_order.Count(card => card.Model.IsUnlocked)}/{_order.Count}";
        SortingLabel.Text = Texts.Get($"UI_SORT_{_sorting}");
        QuestSortingButton.Face = _questsFirst ? Theme.Mint : Theme.Violet;
        _order = [.. _order.OrderBy(card => HeroSorting.KeyOf(card.Model, _sorting, _questsFirst))];

        foreach (var (index, card) in _order.Index())
        {
            var rect = card.Node.Rect;
            var slot = new Vector2(Margin + index % Columns * (CardWidth + Gap), -Margin - index / Columns * (CardHeight + Gap));
            card.Node.KillTweens();
            if (animated) card.Node.Tween(() => rect.Position, at => rect.Position = at, slot, SortingSeconds).Eased(Ease.OutSine);
            else rect.Position = slot;
        }
    }
}

/// In the order in which the sort button goes through them.
enum eHeroSortingType { RANK, LEVEL, TOKENS_PROGRESS, TROPHIES }

static class HeroSorting
{
    public static eHeroSortingType Next(this eHeroSortingType type) =>
        (eHeroSortingType)(((int)type + 1) % Enum.GetValues<eHeroSortingType>().Length);

    /// Lower comes first, and the player's own heroes before all others.
    public static (bool IsLocked, bool LacksQuest, int Value) KeyOf(
        HeroSelectionCardUIModel card, eHeroSortingType type, bool questsFirst) =>
        (!card.IsUnlocked, questsFirst && !card.HasQuest, ValueOf(card, type));

    static int ValueOf(HeroSelectionCardUIModel card, eHeroSortingType type) => type switch
    {
        eHeroSortingType.RANK => -card.Progress.RankLevel,
        eHeroSortingType.LEVEL => -card.Progress.HeroLevel,
        eHeroSortingType.TROPHIES => -card.Progress.TrophiesAmount,
        _ => card.LevelUpCost?.Where(part => part.Resource == eResource.POWER_TOKENS).Sum(part => part.Amount) ?? int.MaxValue,
    };
}
