/*
 * Shows the repeating reward that closes the season track. `Layout` builds the card and assigns
 * the widget's parts, and `RefreshData` then switches all of them between two states, claimable
 * and locked, by `CanClaim` alone. Presses are not handled here.
 */
namespace Gorvash.Menus;

/// <summary>The final reward can be won again every `Step` points, the next time at `Points`.</summary>
sealed record SeasonPassRewardFinalUIModel(string Id, int Points, int Step, IReadOnlyList<IResourceUIModel> FinalResources, bool CanClaim);

/// <summary>The reward at the track's end, which comes again and again.</summary>
sealed class SeasonPassRewardFinalWidget : PooledWidget<SeasonPassRewardFinalUIModel>
{
    /// <summary>
    /// The track adds this to its length, so a change here also moves the end of the scrolled
    /// content.
    /// </summary>
    public const float Width = 376;

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal ResourcesPool Resources = null!;
    [Assigned] internal Label Caption = null!;
    [Assigned] internal Node Glow = null!, Lock = null!;

    public static Node Layout(Place place)
    {
        var final = new SeasonPassRewardFinalWidget();
        return new Node("Final", place) {
            final,
            Cards.Glow(Theme.Gain).As(out final.Glow),
            Buttons.Card("Reward", Theme.Panel, Place.Fill,
                Labels.Plain("UI_SEASON_PASS_FINAL", Theme.Head, Place.Top(80)),
                Cards.Showcase(Place.Within(new Edges(16, 80, 16, 136)), Theme.PrizeAmber, Pictures.Icon("icon_gift", 160)),
                Prices.Amounts(Theme.Number, Place.Bottom(56).Moved(0, 72)).As(out final.Resources),
                Labels.Blank("Caption", Theme.Label, Place.Bottom(56).Moved(0, 14)).As(out final.Caption)).As(out final.Button),
            Badges.Lock().As(out final.Lock),
        };
    }

    public override void RefreshData()
    {
        Resources.Show(Model.FinalResources);
        // Only `Step` goes into the caption. `Points` isn't shown here; the track uses it to work
        // out how far the rail is filled towards this reward.
        Caption.Text = Model.CanClaim ? _texts.Get("UI_SEASON_PASS_CLAIM") : _texts.Get("UI_SEASON_PASS_FINAL_EVERY", Model.Step);
        Button.Face = Model.CanClaim ? Theme.Mint : Theme.Panel;
        Glow.Active = Model.CanClaim;
        // Glow and lock are opposites, so exactly one of them is visible after each refresh.
        Lock.Active = !Model.CanClaim;
    }
}
