using R3;

namespace Gorvash.Menus;

/// <summary>A hero on the road. The next one to join is large, with a progress bar; the others are small, unlit and have a price.</summary>
sealed class HeroRoadSlotWidget(Subject<string> clicked) : PooledWidget<HeroRoadSlotUIModel>
{
    public const float Width = 376, UnlockingWidth = 640;

    [Assigned] internal Node Unlocking = null!, Queueing = null!, Ready = null!;
    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal HeroPicture LitHero = null!, UnlitHero = null!;
    [Assigned] internal Image Tone = null!;
    [Assigned] internal Label LargeName = null!, SmallName = null!;
    [Assigned] internal ResourceProgressBarWidget Bar = null!;
    [Assigned] internal ResourceWidget Total = null!;

    public override void RefreshData()
    {
        Node.Rect.SizeDelta = Node.Rect.SizeDelta with { X = Model.IsUnlocking ? UnlockingWidth : Width };
        Button.Node.Name = Model.HeroId + "_SLOT";
        Unlocking.Active = Model.IsUnlocking;
        Queueing.Active = !Model.IsUnlocking;
        LargeName.Text = SmallName.Text = Model.HeroName;

        if (Model.IsUnlocking)
        {
            LitHero.Show(Model.HeroId);
            Tone.Colour = HeroToy.Of(Model.HeroId).Tone;
            Bar.SetData(Model.ProgressBarModel);
            Bar.Node.Active = !Model.IsReady;
            Ready.Active = Model.IsReady;
        }
        else
        {
            UnlitHero.Show(Model.HeroId, ToyMood.Unlit);
            Total.SetData(new BasicResourceUIModel(Model.ProgressBarModel.Resource, Model.ProgressBarModel.MaxAmount));
        }
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => clicked.OnNext(Model.HeroId));
}
