/*
 * Shows one reward as a card: a button that holds the prize, with a glow, a claim caption, a lock
 * and a tick that depend on the reward's state. Layout creates the widget together with its nodes
 * and stores the pieces in the widget's fields, which RefreshData then uses. RefreshData derives
 * the whole look from Model and sets each piece both ways, so a pooled card keeps nothing from the
 * reward it showed before.
 */
using static Gorvash.Menus.eSeasonPassRewardWidgetState;

namespace Gorvash.Menus;

enum eSeasonPassRewardWidgetState { CLAIMED, FREE_LOCKED, FREE_UNLOCKED, PREMIUM_LOCKED, PREMIUM_UNLOCKED }

sealed record SeasonPassRewardUIModel(string Id, eSeasonPassRewardWidgetState State, PrizeTypeUIModel Prize)
{
    /// <summary>
    /// Both unlocked states count, whatever the lane. CLAIMED and the two locked states give false.
    /// </summary>
    public bool CanClaim => State is eSeasonPassRewardWidgetState.FREE_UNLOCKED or eSeasonPassRewardWidgetState.PREMIUM_UNLOCKED;
}

/// <summary>One card of the track.</summary>
sealed class SeasonPassRewardWidget(Sprite laneFace) : PooledWidget<SeasonPassRewardUIModel>
{
    public const float Width = 216, Height = 232;

    const float CaptionHeight = 56;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal PrizeTypeWidget Prize = null!;
    [Assigned] internal CanvasGroup PrizeGroup = null!;
    [Assigned] internal Node Glow = null!, Claim = null!, Lock = null!, Claimed = null!;

    public static Node Layout(string name, Sprite laneFace, Place place)
    {
        // The widget has to exist first, because the As calls below write into its fields.
        var card = new SeasonPassRewardWidget(laneFace);
        return new Node(name, place) {
            card,
            Cards.Glow(Theme.Gain).As(out card.Glow),
            Buttons.Card("Reward", laneFace, Place.Fill,
                PrizeTypeWidget.Layout(Place.Within(new Edges(10, 10, 10, 0))).With(new CanvasGroup().As(out card.PrizeGroup))
                    .As(out card.Prize),
                Labels.Plain("UI_SEASON_PASS_CLAIM", Theme.Number, Place.Bottom(CaptionHeight)).As(out card.Claim))
                .With(new Targetable())
                .As(out card.Button),
            Badges.Lock().As(out card.Lock),
            Badges.Tick().As(out card.Claimed),
        };
    }

    public override void RefreshData()
    {
        var isClaimed = Model.State == CLAIMED;
        Button.Face = isClaimed ? Theme.Deep : Model.CanClaim ? Theme.Mint : laneFace;
        // A locked card can still be pressed. Only a claimed one is switched off.
        Button.Interactable = !isClaimed;
        Glow.Active = Claim.Active = Model.CanClaim;
        Lock.Active = Model.State is FREE_LOCKED or PREMIUM_LOCKED;
        Claimed.Active = isClaimed;
        PrizeGroup.Alpha = isClaimed ? .4f : 1;
        Prize.SetData(Model.Prize);

        // "Claim" is shown where the caption usually is. The caption then moves up into the picture.
        var caption = Place.Bottom(CaptionHeight).Moved(0, Model.CanClaim ? CaptionHeight : 0);
        // Amount and name share one place. With a claimable reward it begins 56 above the bottom
        // instead of 0, just above the claim text.
        Prize.Amount.Node.Rect.MoveTo(caption);
        Prize.Name.Node.Rect.MoveTo(caption);
        Prize.Heap.Node.Rect.MoveTo(Place.Between(0, Model.CanClaim ? .26f : .02f, 1, .98f));
    }
}
