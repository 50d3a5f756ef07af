namespace Gorvash.Menus;

sealed class SkillNodeWidget(Action<SkillNodeWidget> clicked) : PooledWidget<SkillNodeUIModel>
{
    [Inject] readonly ResourcesUIService _resources = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image Rim = null!, Inside = null!, Glow = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal ResourceWidget Cost = null!;
    [Assigned] internal Node Ring = null!, Price = null!, Acquired = null!, Lock = null!, NewAlert = null!;

    public bool IsAffordable => _resources.HasEnoughResource(eResource.MONEY, Model.CostAmount);

    public override void RefreshData()
    {
        Button.Node.Name = Model.SkillNodeId;
        (Rim.Colour, Inside.Colour) = Model.State switch
        {
            eSkillNodeState.PURCHASED => (Theme.Gain, Colour.Rgb(0x2A8F7C)),
            eSkillNodeState.AVAILABLE => (Theme.Cream, Theme.PrizeBlue),
            _ => (Colour.Rgb(0x6B6685), Colour.Rgb(0x3D3956)),
        };

        Glow.Node.Active = Model.State != eSkillNodeState.LOCKED;
        Glow.Colour = (Model.State == eSkillNodeState.PURCHASED ? Theme.Gain : Theme.Sky).WithAlpha(.55f);

        Icon.Load(Model.IconName);
        Icon.Image.Material = new UIMaterial(Grey: Model.State == eSkillNodeState.LOCKED ? .8f : 0);
        Lock.Active = Model.State == eSkillNodeState.LOCKED;
        Acquired.Active = Model.State == eSkillNodeState.PURCHASED;
        NewAlert.Active = Model.IsNew;

        Price.Active = !Acquired.Active;
        Cost.SetData(new BasicResourceUIModel(eResource.MONEY, Model.CostAmount));
        Cost.AmountLabel.Colour = IsAffordable ? Theme.Cream : Theme.Coral;
        Cost.Icon.Node.Active = Model.CostAmount > 0;
        if (Model.CostAmount == 0) Cost.AmountLabel.Text = _texts.Get("UI_COST_FREE");
    }

    protected override void InitializeInternal() => Ring.Active = false;

    protected override void SubscribeToEventsInternal() => On(Button, () => clicked(this));
}
