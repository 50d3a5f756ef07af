namespace Gorvash.Shelf;

/// <summary>Shows the player's power tokens for a hero's next level. Once there are enough, it asks to improve the hero instead.</summary>
sealed class HeroTokensProgressBarWidget : ProgressBarWidget
{
    [Assigned] internal Node ImproveMessage = null!;

    public static Node Layout(Place place)
    {
        var bar = new HeroTokensProgressBarWidget();
        return Bars.Of(bar, "HeroTokens", Theme.WideBar, Theme.Tokens, place, Theme.Small)
            .Holding(Labels.Plain("UI_HERO_IMPROVE", Theme.Small, Place.Fill).As(out bar.ImproveMessage));
    }

    public override void RefreshData()
    {
        base.RefreshData();

        var canImprove = Model.CurrentAmount >= Model.MaxAmount;
        Filling.Colour = canImprove ? Theme.Gain : Theme.Tokens;
        ImproveMessage.Active = canImprove;
        ProgressLabel!.Node.Active = !canImprove;
    }
}
