using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The relic shop between the phases. It has two sets of cards, so that old cards can leave while new ones arrive.</summary>
public sealed class GameplayShopMenu() : GameplayMenu(eGameplayHeaderState.SOULS | eGameplayHeaderState.RELICS)
{
    const float HoldTimeAfterDiscard = .3f;

    [Inject] readonly IGameplayShopCommandsService _commands = null!;
    [Inject] readonly IGorvashSoundService _soundService = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] public TimerBarWidget TimerBarWidget = null!;
    [Assigned] internal Label PhaseLabel = null!;
    [Assigned] internal RelicCardsPool Hand = null!, SpareHand = null!;
    [Assigned] internal BatchedWidgetsPool<CharacterReadyWidget, CharacterReadyUIModel> CharacterReadyPool = null!;
    [Assigned] internal GameplayBuyButton RefreshButton = null!;
    [Assigned] internal GorvashButton ReadyToFinishButton = null!;
    [Assigned] internal Node NoRelicsMessage = null!, ContentPlayerReady = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;
    [Assigned] internal ShakeUIAnimation RefreshNotAllowedByCost = null!, RefreshNotAllowedByNoRelics = null!;

    /// <summary>The animation that deals new cards.</summary>
    Sequence? _deal;
    bool _awaitsOffer, _isTutorialFirstPart;

    public GameplayShopUIModel Model { get; private set; } = GameplayShopUIModel.Empty;

    /// <summary>Whether an order is being processed, or cards are being dealt.</summary>
    public bool IsBusy => _awaitsOffer || _deal is { IsActive: true };

    /// <summary>Updates everything except the cards, which `RenewCards` deals.</summary>
    public void SetData(GameplayShopUIModel model)
    {
        Model = model;
        PhaseLabel.Text = _texts.Get("UI_PHASE_FORMAT", model.phase + 1);
        RefreshButton.SetCost(model.refreshCost, model.isRefreshAllowed);
        RefreshButton.Refusal = model.relicCards.Count > 0 ? RefreshNotAllowedByCost : RefreshNotAllowedByNoRelics;
        RefreshButton.Interactable = !model.isReadyToFinish;
        NoRelicsMessage.Active = model.relicCards.Count == 0;
        Hand.SetCardsInteractable(!model.isReadyToFinish);
        RefreshReadyMarks();
    }

    /// <summary>Shows the shop without the clock and the buttons to refresh and leave. They appear with `TutorialSecondPart`.</summary>
    public void SetDataForTutorial(GameplayShopUIModel model)
    {
        _isTutorialFirstPart = true;
        SetData(model);
    }

    public void TutorialSecondPart()
    {
        _isTutorialFirstPart = false;
        RefreshReadyMarks();
    }

    public void RenewCards()
    {
        _deal?.Kill();
        _awaitsOffer = false;

        // Disabled until the cards have arrived. Nobody has read them before that, so a player who presses Enter means something else.
        ReadyToFinishButton.Interactable = false;
        if (Hand.DiscardCards()) _soundService.PlaySound(eUISound.DiscardCards);
        (Hand, SpareHand) = (SpareHand, Hand);
        Hand.Clear();
        _deal = Node.Sequence()
            .AppendInterval(HoldTimeAfterDiscard)
            .AppendCallback(ShowCards)
            .AppendInterval(RelicCardsPool.GetShowCardsLength(Model.relicCards.Count))
            .AppendCallback(() => ReadyToFinishButton.Interactable = true);
    }

    protected override void OnMenuShowStarted() => SpareHand.Clear();

    protected override void SubscribeToEventsInternal()
    {
        On(RefreshButton, OnRefreshButtonClicked);
        On(ReadyToFinishButton, OnReadyToFinishButtonClicked);
        foreach (var card in Hand.Cards.Concat(SpareHand.Cards)) On(card.Button, () => OnRelicCardClicked(card));
    }

    protected override void PostHide() => Hand.Clear();

    protected override void UnSubscribeToEventsInternal()
    {
        _deal?.Kill();
        _awaitsOffer = false;
    }

    /// <summary>Lets the player choose again if the match has received an order and made no offer: it refuses without an event.</summary>
    protected override void OnUpdate()
    {
        if (!_awaitsOffer || _commands.IsOrderUnderway) return;

        _awaitsOffer = false;
        Hand.TakeBackPurchase();
        ReadyToFinishButton.Interactable = true;
    }

    void RefreshReadyMarks()
    {
        // The refresh button is hidden too, since the first lesson about relics must not end with a refresh.
        TimerBarWidget.Node.Active = CharacterReadyPool.Node.Active = RefreshButton.Node.Active = !_isTutorialFirstPart;
        ReadyToFinishButton.Node.Active = !_isTutorialFirstPart && !Model.isReadyToFinish;
        ContentPlayerReady.Active = !_isTutorialFirstPart && Model.isReadyToFinish;

        var marks = CharacterReadyPool.Widgets;
        if (marks.Count != Model.characters.Count) CharacterReadyPool.Show(Model.characters);
        else foreach (var (index, mark) in marks.Index()) mark.SetData(Model.characters[index]);
    }

    void ShowCards()
    {
        Hand.ShowCards(Model.relicCards);
        Hand.SetCardsInteractable(!Model.isReadyToFinish);
        _soundService.PlaySound(eUISound.DrawCards);
    }

    void OnRelicCardClicked(RelicCardWidget card)
    {
        if (IsBusy || !card.IsInteractable) return;
        if (!card.Model.isAffordable)
        {
            card.PlayRefusal();
            Warning.Show(_texts.Get("UI_RELIC_SHOP_TOO_DEAR"));
            return;
        }

        // The order goes out at once, so that a purchase in the shop's last moment still counts.
        card.PlayBuyAnimation();
        _soundService.PlaySound(eUISound.RelicCardClick);
        AwaitOffer();
        _commands.BuyRelic(card.Model.shopIndex);
    }

    void OnRefreshButtonClicked()
    {
        if (IsBusy) return;
        AwaitOffer();
        _commands.Refresh();
    }

    void OnReadyToFinishButtonClicked() => _commands.ReadyToFinish();

    /// <summary>
    /// Blocks further orders until the next offer, since a second one would buy whatever has taken the first one's place.
    /// Also disables the ready button, because a player who is ready by mistake can't buy any more.
    /// </summary>
    void AwaitOffer()
    {
        _awaitsOffer = true;
        ReadyToFinishButton.Interactable = false;
    }
}

/// <summary>A button with a price in souls. If the player can't pay it, a click only plays `Refusal`.</summary>
sealed class GameplayBuyButton : GorvashButton
{
    public static readonly Colour NotAffordableColor = Colour.Rgb(0xFF9AA6);

    [Assigned] internal Label CostLabel = null!;

    bool _canAfford;

    public ShakeUIAnimation? Refusal { get; set; }

    public void SetCost(int cost, bool canAfford)
    {
        _canAfford = canAfford;
        CostLabel.Text = GameplayNumberUtils.ToReadableSouls(cost);
        CostLabel.Colour = canAfford ? Theme.Cream : NotAffordableColor;
    }

    protected override void OnClickInvoke()
    {
        if (_canAfford) base.OnClickInvoke();
        else Refusal?.Play();
    }
}

/// <summary>A player in the shop: with a tick when ready, faint and unlit if the player has left or the connection is silent.</summary>
sealed class CharacterReadyWidget : PooledWidget<CharacterReadyUIModel>
{
    [Assigned] internal HeroPicture Portrait = null!;
    [Assigned] internal TextConditionalGradient Name = null!;
    [Assigned] internal Node ReadyMark = null!, SilentMark = null!, GoneMark = null!, OwnRing = null!;
    [Assigned] internal CanvasGroup Face = null!;

    public override void RefreshData()
    {
        var isAbsent = Model.state is eCustomerState.SILENT or eCustomerState.GONE;
        Portrait.Show(Model.characterId, isAbsent ? ToyMood.Unlit : ToyMood.Idle);
        Name.SetGradient(Model.name, Model.hasSeasonPass);
        Face.Alpha = isAbsent ? .35f : 1;
        ReadyMark.Active = Model.IsReady;
        SilentMark.Active = Model.state == eCustomerState.SILENT;
        GoneMark.Active = Model.state == eCustomerState.GONE;
        OwnRing.Active = Model.isLocal;
    }
}

/// <summary>How long the shop stays open. The bar turns from sky to coral towards the end.</summary>
public sealed class TimerBarWidget : Component
{
    const float UrgentShare = .3f;

    [Assigned] internal BarFilling Filling = null!;
    [Assigned] internal TimerWidget Seconds = null!;

    public void Refresh(TimerBarUIModel model)
    {
        if (model.currentSeconds < 0) return;
        Filling.Value = BarFilling.Share(model.currentSeconds, model.maxSeconds);
        Filling.Colour = Colour.Lerp(Theme.Coral, Theme.Sky, Math.Clamp((Filling.Value - UrgentShare) * 10, 0, 1));
        Seconds.Refresh((int)model.currentSeconds);
    }
}
