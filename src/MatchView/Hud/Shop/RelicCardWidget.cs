using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>A card for each place of an offer. They come and go one after the other.</summary>
sealed class RelicCardsPool : BaseWidget
{
    const float ShowFrecuency = .07f;

    public List<RelicCardWidget> Cards => field ??= Node.GetAllInChildren<RelicCardWidget>();

    public static float GetShowCardsLength(int cards) => RelicCardWidget.MoveSeconds + ShowFrecuency * Math.Max(0, cards - 1);

    public void ShowCards(IReadOnlyList<RelicCardUIModel> models)
    {
        foreach (var (index, model) in models.Index()) Cards[model.shopIndex].Show(model, delay: index * ShowFrecuency);
    }

    /// <summary>Removes the cards that are shown. Returns false if there were none.</summary>
    public bool DiscardCards()
    {
        var shown = Cards.FindAll(card => card.Node.Active);
        foreach (var (index, card) in shown.Index()) card.Discard(delay: index * ShowFrecuency);
        return shown.Count > 0;
    }

    public void SetCardsInteractable(bool value)
    {
        foreach (var card in Cards)
            if (card.Node.Active) card.SetInteractable(value);
    }

    public void TakeBackPurchase() => Cards.ForEach(card => card.TakeBackPurchase());

    public void Clear() => Cards.ForEach(card => card.Hide());
}

/// <summary>The card of a relic on offer. It is grey if the player can't buy the relic.</summary>
sealed class RelicCardWidget : PooledWidget<RelicCardUIModel>
{
    public const float MoveSeconds = .28f;
    const float Drop = 160, BoughtScale = 1.06f;

    /// <summary>Offset by which a bought card flies away: to the top left, where the souls and the hero's relics are.</summary>
    static readonly Vector3 TowardsInventory = new(-420, 460, 0);

    static readonly Colour GreyTone = Colour.Rgb(0x77707F);

    [Inject] readonly Texts _texts = null!;
    [Inject] readonly TargetableService _targets = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Label NameLabel = null!, DescLabel = null!, CostLabel = null!, RarityLabel = null!;
    [Assigned] internal IconWidget RelicIcon = null!;
    [Assigned] internal Image Tone = null!, PricePlate = null!;
    [Assigned] internal Node UpgradeTag = null!;
    [Assigned] internal ShakeUIAnimation Refusal = null!;
    [Assigned] internal BatchedWidgetsPool<LevelStarWidget, eLevelStarState> LevelStarsPool = null!;

    Tween? _motion;

    public bool IsInteractable { get; private set; }
    public bool IsBought { get; private set; }
    public bool ShowGrey => !Model.isAffordable || !IsInteractable;

    public void Show(RelicCardUIModel model, float delay)
    {
        Node.Active = IsInteractable = Group.BlocksPointer = true;
        IsBought = false;
        SetData(model);

        // Each place has two cards, one in each hand. A tutorial must point at the one that is dealt.
        var key = $"RELIC_CARD_{model.shopIndex}";
        _targets.Unregister(key);
        _targets.SetTargetable(key, Node);

        Group.Alpha = 0;
        Move(delay, Ease.OutBack, t => Pose(Vector3.UnitY * -Drop * (1 - t), float.Lerp(.8f, 1, t), alpha: t * 1.5f));
    }

    public void Discard(float delay)
    {
        IsInteractable = Group.BlocksPointer = false;
        var (way, from, to) = IsBought ? (TowardsInventory, BoughtScale, .1f) : (Vector3.UnitY * -Drop, 1, .85f);
        Move(IsBought ? 0 : delay, IsBought ? Ease.InQuad : Ease.OutQuad, t => Pose(way * t, float.Lerp(from, to, t), alpha: 1 - t * t))
            .OnComplete(() => Node.Active = false);
    }

    public void Hide()
    {
        _motion?.Kill();
        Node.Active = IsBought = false;
    }

    public void SetInteractable(bool value)
    {
        if (IsInteractable == value) return;
        IsInteractable = value;
        RefreshGreyState();
    }

    public void PlayBuyAnimation()
    {
        IsBought = true;
        Move(0, Ease.OutBack, t => Pose(Vector3.Zero, float.Lerp(1, BoughtScale, t), alpha: 1));
    }

    public void TakeBackPurchase()
    {
        if (!IsBought) return;
        IsBought = false;
        Pose(Vector3.Zero, 1, alpha: 1);
    }

    public void PlayRefusal() => Refusal.Play();

    public override void RefreshData()
    {
        NameLabel.Text = Model.name;
        DescLabel.Text = Model.desc;
        RelicIcon.Load(Model.icon);
        RarityLabel.Text = _texts.Get($"UI_RELIC_SHOP_{Model.rarity}");
        UpgradeTag.Active = Model.level > 0;
        LevelStarsPool.Show(Enumerable.Range(0, Model.maxLevel).Select(StateOfStar));
        CostLabel.Text = GameplayNumberUtils.ToReadableSouls(Model.costAmount);
        CostLabel.Colour = Model.isAffordable ? Theme.Cream : GameplayBuyButton.NotAffordableColor;
        RefreshGreyState();
    }

    eLevelStarState StateOfStar(int star) =>
        star < Model.level ? eLevelStarState.LEVEL_REACHED : star == Model.level ? eLevelStarState.NEXT_LEVEL : eLevelStarState.EMPTY;

    void RefreshGreyState()
    {
        Tone.Colour = Colour.Lerp(RelicsUISettings.GetRarityColor(Model.rarity), GreyTone, ShowGrey ? .8f : 0);
        PricePlate.Sprite = ShowGrey ? Theme.Off : Theme.Mint;
        foreach (var image in Node.GetAllInChildren<Image>())
            image.Material = new UIMaterial(Grey: ShowGrey && image != PricePlate ? .85f : 0);
    }

    Tween Move(float delay, Ease ease, Action<float> pose)
    {
        _motion?.Kill();
        return _motion = Node.Tween(MoveSeconds, pose).Eased(ease).Delayed(delay);
    }

    void Pose(Vector3 offset, float scale, float alpha)
    {
        Node.LocalPosition = offset;
        Node.LocalScale = new Vector3(scale);
        Group.Alpha = Math.Clamp(alpha, 0, 1);
    }
}

enum eLevelStarState { EMPTY, LEVEL_REACHED, NEXT_LEVEL }

/// <summary>The star for one level of a relic. The level that is for sale pulses.</summary>
sealed class LevelStarWidget : PooledWidget<eLevelStarState>
{
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Swaying Beat = null!;

    public override void RefreshData()
    {
        Icon.Load(Model == eLevelStarState.EMPTY ? "icon_star_off" : "icon_star");
        Beat.Enabled = Model == eLevelStarState.NEXT_LEVEL;
        Node.LocalScale = Vector3.One;
    }
}
