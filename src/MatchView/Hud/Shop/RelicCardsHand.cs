using Gorvash.Look;

namespace Gorvash.MatchView;

/// A card for each place of an offer. They come and go one after the other.
sealed class RelicCardsHand : BaseWidget
{
    const float ShowFrequency = .07f;

    public List<RelicCardWidget> Cards => field ??= Node.GetAllInChildren<RelicCardWidget>();

    public static float DealSeconds(int cards) => RelicCardWidget.MoveSeconds + ShowFrequency * Math.Max(0, cards - 1);

    public void ShowCards(IReadOnlyList<RelicCardUIModel> models)
    {
        foreach (var (index, model) in models.Index()) Cards[model.shopIndex].Show(model, delay: index * ShowFrequency);
    }

    /// False if there were none.
    public bool DiscardCards()
    {
        var shown = Cards.FindAll(card => card.Node.Active);
        foreach (var (index, card) in shown.Index()) card.Discard(delay: index * ShowFrequency);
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
