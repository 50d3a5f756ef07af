using static Gorvash.Menus.eHeroRoadCharacterState;

namespace Gorvash.Menus;

sealed class HeroRoadCharacterInfoMenuView : GorvashMenuView
{
    [Assigned] internal Node Known = null!, ComingSoon = null!, Notice = null!, Timer = null!, Seal = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal Label Name = null!, Standing = null!, Lore = null!, PassDescription = null!, Discount = null!;
    [Assigned] internal ResourceProgressBarWidget Bar = null!;
    [Assigned] internal ResourceWidget Total = null!;
    [Assigned] internal TimeLeftLabel Countdown = null!;
    [Assigned] internal BaseArsenalWidget Arsenal = null!;
    [Assigned] internal BuyButtonBasic UnlockButton = null!;

    /// <summary>Shows a hero. If `model` is null, announces heroes that are coming soon.</summary>
    public void SetData(HeroRoadCharacterInfoUIModel? model)
    {
        Known.Active = model is not null;
        ComingSoon.Active = model is null;
        if (model is null) return;

        Hero.ShowRender(model.SkinId);
        Lore.Text = model.Lore;
        Arsenal.SetData(model.BaseArsenal);
        RefreshProgressBanner(model);

        Notice.Active = model.State == GORVASH_PASS;
        PassDescription.Text = Texts.Get("UI_GORVASH_PASS_UNLOCK_DESC", model.GorvashPassIndex);
        UnlockButton.Node.Active = model.UnlockCost is not null;
        if (model.UnlockCost is { } cost) UnlockButton.SetData([cost]);
        Seal.Active = model.Discount != 0;
        Discount.Text = Texts.Get("UI_SHOP_DISCOUNT", model.Discount);
    }

    protected override void PostHide() => Hero.ReleaseRender();

    void RefreshProgressBanner(HeroRoadCharacterInfoUIModel model)
    {
        Name.Text = model.HeroName;
        Standing.Text = Texts.Get($"UI_HERO_ROAD_{model.State}");

        Timer.Active = model.OfferTimeLeft is not null;
        if (model.OfferTimeLeft is { } timeLeft) Countdown.Follow(timeLeft);

        Bar.Node.Active = model is { State: UNLOCKING, ProgressBarModel: not null };
        Total.Node.Active = model is { State: QUEUEING, ProgressBarModel: not null };
        if (model.ProgressBarModel is not { } progress) return;

        Bar.SetData(progress);
        Total.SetData(new BasicResourceUIModel(progress.Resource, progress.MaxAmount));
    }
}
