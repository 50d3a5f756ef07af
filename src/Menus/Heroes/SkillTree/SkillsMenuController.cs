using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SkillsMenuController(SkillsMenuUIService service, GrowthPurchaseService purchases, Lazy<IShopEntrance> shop)
    : GorvashMenuController<SkillsMenuView>(SkillsMenuLayout.Build)
{
    const string MissingFormat = "UI_MISSING_RESOURCES_LEARN_SKILL_FORMAT";

    string _heroId = "";
    Action? _leaving;

    /// <summary>`leaving` runs as the sheet starts to slide out, so that the screen below can move with it.</summary>
    public void ShowMenu(string heroId, Action leaving)
    {
        _heroId = heroId;
        _leaving = leaving;
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        var buy = Menu.Popup.BuyButton;
        On(buy, () => purchases.Buy(BuySkill));
        On(buy.OnNotEnoughResources, _ =>
            purchases.OfferExchange(buy, MissingFormat, eConversionResourceType.SKILL_TREE, BuySkill, shop.Value.ShowResources));
        On<OnSkillNodeUnlocked>(unlocked => Menu.ShowUnlocked(service.GetSkillsUIModel(_heroId), unlocked.NodeId));
    }

    public override void OnMenuShowStarted() => Menu.SetData(service.GetSkillsUIModel(_heroId));

    /// <summary>Updates the colours of the prices. After a visit to the shop, the player may be able to pay more of them.</summary>
    public override void OnGainFocus() => Menu.SkillTree.Nodes.RefreshWidgets();

    protected override void PreHide() => _leaving?.Invoke();

    void BuySkill() => service.BuySkill(_heroId, Menu.Popup.Model.Node.Model.SkillNodeId);
}
