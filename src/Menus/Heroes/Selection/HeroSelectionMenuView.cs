using System.Numerics;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuView : GorvashMenuView
{
    public const float Width = 1824, Margin = 24;
    public static readonly Vector2 OwnCard = new(344, 576), LockedCard = new(438, 216);
    const float OwnGap = 26, LockedGap = 24, GapBelowOwn = 56, SortingSeconds = .15f;

    [Assigned] internal ScrollView List = null!;
    [Assigned] internal BatchedWidgetsPool<HeroSelectionCardWidget, HeroSelectionCardUIModel> HeroCards = null!;
    /// <summary>Empty places that fill up the first row, so that a new player's only card doesn't look lost.</summary>
    [Assigned] internal Node[] FreePlaces = null!;

    [Assigned] internal Label Count = null!, SortingLabel = null!;
    [Assigned] internal GorvashButton SortingButton = null!, QuestSortingButton = null!;

    List<HeroSelectionCardWidget> _order = [];
    eHeroSortingType _currentSorting;
    bool _hasQuestSorting;

    public event Action<string>? CardClicked;

    public event Action<string>? ImproveClicked;

    public void SetData(IReadOnlyList<HeroSelectionCardUIModel> heroes)
    {
        HeroCards.Show(heroes);
        _order = [.. HeroCards.Widgets];
        _currentSorting = eHeroSortingType.TROPHIES;
        _hasQuestSorting = false;
        Arrange(animated: false);
        List.Offset = 0;
    }

    /// <summary>Updates the cards. `heroes` must be the same heroes as before. Each keeps its card.</summary>
    public void Refresh(IReadOnlyList<HeroSelectionCardUIModel> heroes)
    {
        foreach (var card in HeroCards.Widgets) card.SetData(heroes.Single(hero => hero.Id == card.Model.Id));
        Arrange(animated: true);
    }

    internal void OnCardButtonClicked(string heroId) => CardClicked?.Invoke(heroId);

    internal void OnImproveButtonClicked(string heroId) => ImproveClicked?.Invoke(heroId);

    protected override void SubscribeToEventsInternal()
    {
        On(SortingButton, () =>
        {
            _currentSorting = _currentSorting.Next();
            Arrange(animated: true);
        });
        On(QuestSortingButton, () =>
        {
            _hasQuestSorting = !_hasQuestSorting;
            Arrange(animated: true);
        });
    }

    /// <summary>Sorts the cards and moves them to their places. Cards that are equal keep their order.</summary>
    void Arrange(bool animated)
    {
        Count.Text = $"{_order.Count(card => card.Model.IsUnlocked)}/{_order.Count}";
        SortingLabel.Text = Texts.Get($"UI_SORT_{_currentSorting}");
        QuestSortingButton.Face = _hasQuestSorting ? Theme.Mint : Theme.Violet;
        _order = [.. _order.OrderBy(card => HeroSorting.KeyOf(card.Model, _currentSorting, _hasQuestSorting))];

        var own = _order.TakeWhile(card => card.Model.IsUnlocked).ToArray();
        var endOfOwn = Lay(own, OwnCard, OwnGap, Margin, animated);
        var end = Lay(_order[own.Length..], LockedCard, LockedGap, own.Length > 0 ? endOfOwn + GapBelowOwn : Margin, animated);
        List.Content.Rect.SizeDelta = new Vector2(0, end + Margin);

        foreach (var (index, place) in FreePlaces.Index())
        {
            place.Active = own.Length > 0 && index >= own.Length;
            place.Rect.Position = Slot(index, OwnCard, OwnGap, Margin);
        }
    }

    /// <summary>Places the cards in rows, from `top` downwards. Returns where the last row ends.</summary>
    static float Lay(IReadOnlyList<HeroSelectionCardWidget> cards, Vector2 size, float gap, float top, bool animated)
    {
        foreach (var (index, card) in cards.Index())
        {
            var rect = card.Node.Rect;
            var slot = Slot(index, size, gap, top);
            card.Node.KillTweens();
            if (animated) card.Node.Tween(() => rect.Position, at => rect.Position = at, slot, SortingSeconds).Eased(Ease.OutSine);
            else rect.Position = slot;
        }

        return cards.Count == 0 ? top : size.Y - Slot(cards.Count - 1, size, gap, top).Y;
    }

    static Vector2 Slot(int index, Vector2 size, float gap, float top)
    {
        var columns = (int)((Width + gap) / (size.X + gap));
        return new Vector2(Margin + index % columns * (size.X + gap), -top - index / columns * (size.Y + gap));
    }
}

/// <summary>In the order in which the sort button goes through them.</summary>
enum eHeroSortingType { RANK, LEVEL, TOKENS_PROGRESS, TROPHIES }

static class HeroSorting
{
    public static eHeroSortingType Next(this eHeroSortingType type) =>
        (eHeroSortingType)(((int)type + 1) % Enum.GetValues<eHeroSortingType>().Length);

    /// <summary>Returns a card's key for sorting in ascending order. The player's own heroes come before all others.</summary>
    public static (bool IsLocked, bool LacksQuest, int Value) KeyOf(
        HeroSelectionCardUIModel card, eHeroSortingType type, bool questsFirst) =>
        (!card.IsUnlocked, questsFirst && !card.HasQuest, ValueOf(card, type));

    static int ValueOf(HeroSelectionCardUIModel card, eHeroSortingType type) => type switch
    {
        eHeroSortingType.RANK => -card.ProgressModel.RankLevel,
        eHeroSortingType.LEVEL => -card.ProgressModel.HeroLevel,
        eHeroSortingType.TROPHIES => -card.ProgressModel.TrophiesAmount,
        _ => card.LevelUpCost?.Where(part => part.Resource == eResource.POWER_TOKENS).Sum(part => part.Amount) ?? int.MaxValue,
    };
}
