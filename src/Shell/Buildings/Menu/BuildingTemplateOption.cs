/*
 * Draws one building template as a card and, on a click, makes it the menu's `TemplateId`, which
 * is compared again on every tick to mark the chosen card.
 */
namespace Gorvash.Shell;

/// <summary>One kind of building to choose, with the first of its costs.</summary>
sealed class BuildingTemplateOption : PooledWidget<BuildingStaticModel>
{
    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal IconWidget Picture = null!, CostPicture = null!;
    [Assigned] internal Label Name = null!, Cost = null!;

    /// <summary>
    /// Looked up on first use and then kept, so the node must be below the menu by then.
    /// </summary>
    CityBuildingMenu Menu => field ??= Node.GetInParents<CityBuildingMenu>()!;

    public override void RefreshData()
    {
        Node.Name = Model.Id;
        Picture.Load(ShellPictures.Of(Model.Id));
        Name.Text = Model.Name;
        // Row 0 is the price of level 0, the first level a new building reaches.
        CostPicture.Load(ShellPictures.Of(Model.BuildResource1.Row(0)));
        Cost.Text = $"{Model.BuildCost1.Row(0)}";
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => Menu.TemplateId = Model.Id);

    protected override void TickInternal(float deltaTime) => Button.Face = Model.Id == Menu.TemplateId ? Theme.Chosen : Theme.Deep;
}
