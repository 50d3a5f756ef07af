using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The relic shop between the phases. It has two hands of cards, so that the old one can leave while the new one comes.
public sealed class GameplayShopMenu() : GameplayMenu(eGameplayHeaderState.SOULS | eGameplayHeaderState.RELICS)
{
    /// The match refuses without a word. When no offer has come after so many seconds, the player may choose again.
    public const float LongestWaitForOffer = 2;

    const float HoldTimeAfterDiscard = .12f;

    [Inject] readonly IGameplayShopCommandsService _commands = null!;
    [Inject] readonly IGorvashSoundService _soundService = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] public TimerBarWidget TimerBarWidget = null!;
    [Assigned] internal Label PhaseLabel = null!;
    [Assigned] internal RelicCardsHand Hand = null!, SpareHand = null!;
    [Assigned] internal BatchedWidgetsPool<CharacterReadyWidget, CharacterReadyUIModel> CharacterReadyPool = null!;
    [Assigned] internal GameplayBuyButton RefreshButton = null!;
    [Assigned] internal GorvashButton ReadyToFinishButton = null!;
    [Assigned] internal Node NoRelicsMessage = null!, ContentPlayerReady = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    /// The deal or the purchase that is under way.
    Sequence? _business;
    bool _isTutorialFirstPart;

    public GameplayShopUIModel Model { get; private set; } = GameplayShopUIModel.Empty;
    public bool IsBusy => _business is { IsActive: true };

    /// Leaves the cards as they lie.
    public void SetData(GameplayShopUIModel model)
    {
        Model = model;
        PhaseLabel.Text = _texts.Get("UI_PHASE_FORMAT", model.phase + 1);
        RefreshButton.SetCost(model.refreshCost, model.isRefreshAllowed);
        RefreshButton.Interactable = !model.isReadyToFinish;
        NoRelicsMessage.Active = model.relicCards.Count == 0;
        Hand.SetCardsInteractable(!model.isReadyToFinish);
        RefreshReadyMarks();
    }

    /// Without a clock, and without a way out, until `TutorialSecondPart`.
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
        _business?.Kill();
        if (Hand.DiscardCards()) _soundService.PlaySound(eUISound.DiscardCards);
        (Hand, SpareHand) = (SpareHand, Hand);
        Hand.Clear();
        _business = Node.Sequence()
            .AppendInterval(HoldTimeAfterDiscard)
            .AppendCallback(ShowCards)
            .AppendInterval(RelicCardsHand.DealSeconds(Model.relicCards.Count));
    }

    protected override void OnMenuShowStarted() => SpareHand.Clear();

    protected override void SubscribeToEventsInternal()
    {
        On(RefreshButton, OnRefreshButtonClicked);
        On(ReadyToFinishButton, OnReadyToFinishButtonClicked);
        foreach (var card in Hand.Cards.Concat(SpareHand.Cards)) On(card.Button, () => OnRelicCardClicked(card));
    }

    protected override void PostHide() => Hand.Clear();

    protected override void UnSubscribeToEventsInternal() => _business?.Kill();

    void RefreshReadyMarks()
    {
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
        if (!card.Model.CanBeBought)
        {
            card.PlayRefusal();
            Warning.Show(_texts.Get(card.Model.hasRoom ? "UI_RELIC_SHOP_TOO_DEAR" : "UI_RELIC_SHOP_NO_ROOM"));
            return;
        }

        // The order goes out at once, so that a purchase in the shop's last moment still counts.
        card.PlayBuyAnimation();
        _soundService.PlaySound(eUISound.RelicCardClick);
        _commands.BuyRelic(card.Model.shopIndex);
        AwaitOffer();
    }

    void OnRefreshButtonClicked()
    {
        if (IsBusy) return;
        _commands.Refresh();
        AwaitOffer();
    }

    void OnReadyToFinishButtonClicked() => _commands.ReadyToFinish();

    void AwaitOffer() => _business = Node.Sequence().AppendInterval(LongestWaitForOffer).AppendCallback(Hand.TakeBackPurchase);
}
