/*
 * Shows one building as a cell of the menu's list and passes a click on it to the menu as the new
 * selection.
 */
namespace Gorvash.Shell;

sealed class BuildingCellView(CityBuildingMenu menu) : PooledWidget<Building>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal IconWidget Picture = null!;
    [Assigned] internal Label Name = null!, State = null!, Text = null!;

    public override void RefreshData()
    {
        Node.Name = Model.TemplateId;
        Picture.Load(ShellPictures.Of(Model.TemplateId));
        Name.Text = Model.Name;
        Text.Text = _texts.Get("SHELL_BUILDING", Model.Id);
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => menu.SetSelectedBuilding(Model));

    /// <summary>
    /// Selection, level and construction can change while the cell keeps its model, so they are
    /// read on every tick and not in `RefreshData`.
    /// </summary>
    protected override void TickInternal(float deltaTime)
    {
        Button.Face = Model == menu.SelectedBuilding ? Theme.Chosen : Theme.Panel;
        State.Text = _texts.Get(Model.IsBuilding ? "SHELL_UNDER_CONSTRUCTION" : "SHELL_LEVEL", Model.ShownLevel);
        State.Colour = Model.IsBuilding ? Theme.Coins : Theme.Gain;
    }
}
