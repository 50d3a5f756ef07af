/*
 * Drives `BuildingSystem` from buttons and keeps the screen in step with it. A click passes the
 * selected building, or a new id with `TemplateId`, to an operation, whose error code goes through
 * `RefreshResultLabel` to the labels. Each tick moves the clock on, finishes builds that are due
 * and updates boosts. `CityBuildingLayout` must have filled the assigned fields before the menu
 * initializes, and the list has to be loaded again when a building is added or removed.
 */
namespace Gorvash.Shell;

/// <summary>A test bench for the building system: every operation has a button, and its outcome is printed.</summary>
sealed class CityBuildingMenu : ShellMenu
{
    const float CellHeight = 200;

    [Inject] readonly BuildingSystem _buildingSystem = null!;
    [Inject] readonly IGameStaticModel _staticModel = null!;
    [Inject] readonly UserController _user = null!;

    [Assigned] internal BatchedWidgetsPool<BuildingTemplateOption, BuildingStaticModel> Templates = null!;
    [Assigned] internal Label TimeLeftLabel = null!, StatsLabel = null!, ResultLabel = null!, ReasonLabel = null!, ResourcesLabel = null!;
    [Assigned] internal GorvashButton CreateButton = null!, CreateInstantlyButton = null!;
    [Assigned] internal GorvashButton BuildButton = null!, BuildInstantlyButton = null!;
    [Assigned] internal GorvashButton CancelButton = null!, FinishButton = null!, BoostButton = null!, CollectButton = null!;
    [Assigned] internal IconWidget SelectedPicture = null!;
    [Assigned] internal Node EmptyHint = null!;

    public CityBuildingMenu()
    {
        var cell = new CellKind(() => CityBuildingLayout.Cell(new BuildingCellView(this)), CellHeight);
        List = new WidgetList<Building>(_ => cell);
    }

    public WidgetList<Building> List { get; }

    public Building? SelectedBuilding { get; private set; }

    /// <summary>The template of the next building.</summary>
    public string TemplateId { get; set; } = "";

    /// <summary>
    /// Null clears the selection. The cells pick up the change on their next tick, while the stats
    /// and the large picture need the `Refresh`.
    /// </summary>
    public void SetSelectedBuilding(Building? building)
    {
        SelectedBuilding = building;
        Refresh();
    }

    protected override void InitializeInternal()
    {
        // An id without a template gives null, which `OfType` drops.
        Templates.Show(_staticModel.Buildings.Select(_staticModel.GetBuilding).OfType<BuildingStaticModel>());
        TemplateId = _staticModel.Buildings.FirstOrDefault("");
        // The help stays until the first `Print` replaces or hides it.
        ReasonLabel.Text = Texts.Get("SHELL_CITY_HELP");
        ReloadList();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(CreateButton, () => OnCreateButtonClick(_buildingSystem.Create));
        On(CreateInstantlyButton, () => OnCreateButtonClick(_buildingSystem.CreateInstantly));
        OnSelectedBuilding(
            BuildButton, building => RefreshResultLabel(_buildingSystem.Build(building.Id, building.Level, spendResources: true)));
        OnSelectedBuilding(
            BuildInstantlyButton, building => RefreshResultLabel(_buildingSystem.BuildInstantly(building.Id, building.Level, true)));
        OnSelectedBuilding(
            FinishButton, building => RefreshResultLabel(_buildingSystem.FinishBuildInstantly(building.Id, spendResources: true)));
        OnSelectedBuilding(BoostButton, building => RefreshResultLabel(_buildingSystem.BoostProduction(building.Id)));
        OnSelectedBuilding(CancelButton, OnCancelButtonClick);
        OnSelectedBuilding(CollectButton, OnCollectResourcesButtonClick);
    }

    protected override void TickInternal(float deltaTime)
    {
        // The clock comes first, so that the checks and the remaining times below use the current
        // time.
        _buildingSystem.UpdateTime();
        // `TakeWhile` tests the condition before each building, so once an operation has the menu
        // waiting for the server, the remaining buildings are left for a later tick.
        foreach (var building in _buildingSystem.Buildings.TakeWhile(_ => !IsWaitingForServer))
        {
            var isDue = building.IsBuilding && _buildingSystem.CheckBuildCompletion(building.Id);
            if (isDue) RefreshResultLabel(_buildingSystem.FinishBuild(building.Id));
            else if (building.IsBoosted) _buildingSystem.UpdateBoostState(building.Id);
        }

        TimeLeftLabel.Text = SelectedBuilding is { } selected ? TimesOf(selected) : Texts.Get("SHELL_NO_BUILDING");
    }

    /// <summary>
    /// The outcome of the operation itself has already been shown when it was run, so only a failed
    /// call changes the text afterwards.
    /// </summary>
    protected override void OnCallEnded(CallBase call)
    {
        if (call is CallBuildingsBase { Succeeded: false }) RefreshResultLabel(call.ErrorCode);
    }

    protected override void Refresh()
    {
        ResourcesLabel.Text = _staticModel.Resources.Select(id => $"{id}: {_user.GetResourceAmount(id)}").ToReadableString(", ");
        StatsLabel.Text = SelectedBuilding is { } building
            ? Texts.Get("SHELL_BUILDING_STATS", building.Id, building.TemplateId, building.ShownLevel)
            : Texts.Get("SHELL_NO_BUILDING");
        SelectedPicture.Load(ShellPictures.Of(SelectedBuilding?.TemplateId) ?? "shell_hammer");
    }

    /// <summary>
    /// The selection is read at the click, so one subscription serves whichever building is
    /// selected then. Without a selection, the operation isn't run.
    /// </summary>
    void OnSelectedBuilding(GorvashButton button, Action<Building> act) => On(button, () =>
    {
        if (SelectedBuilding is { } building) act(building);
        else Print(Texts.Get("SHELL_ERROR", Texts.Get("SHELL_NO_BUILDING")), Theme.Coral);
    });

    void OnCreateButtonClick(Func<string, string, bool, int> create)
    {
        // Each creation asks for a new id. The list is loaded again only on success, when there is
        // a building to add.
        if (RefreshResultLabel(create(_buildingSystem.GetNewBuildingId(TemplateId), TemplateId, true))) ReloadList();
    }

    void OnCancelButtonClick(Building building)
    {
        // `Level` stays below 0 until the first build is finished. Cancelling an upgrade from 2 to
        // 3 leaves a building at level 2 and returns here; cancelling a first build drops the
        // selection and loads the list again.
        if (!RefreshResultLabel(_buildingSystem.CancelBuild(building.Id)) || building.Level >= 0) return;

        SetSelectedBuilding(null);
        ReloadList();
    }

    void OnCollectResourcesButtonClick(Building building)
    {
        var amount = _buildingSystem.CollectResources(building.Id, out var errorCode);
        // Replaces the plain success text with the amount, so it has to come after
        // `RefreshResultLabel`.
        if (RefreshResultLabel(errorCode))
            Print(Texts.Get("SHELL_COLLECTED", amount, building.GetResourceProduced(building.Level)), Theme.Gain);
    }

    /// <summary>Returns the remaining times of the build and of the boost. A running build always leads to the next level.</summary>
    string TimesOf(Building building) => Texts.Get("SHELL_BUILDING_TIMES",
        building.IsBuilding ? _buildingSystem.CalculateBuildRemainingTime(building.Id, building.Level + 1) : 0,
        building.IsBoosted ? _buildingSystem.CalculateRemainingBoostTime(building.Id) : 0);

    /// <summary>Shows how an operation ended. Returns whether it succeeded.</summary>
    bool RefreshResultLabel(int errorCode)
    {
        var succeeded = errorCode == ErrorCodes.BuildingsNone;
        if (succeeded) Print(Texts.Get("SHELL_SUCCESS"), Theme.Gain);
        else Print(Texts.Get("SHELL_ERROR", errorCode), Theme.Coral, Texts.ReasonOf(errorCode));
        Refresh();
        return succeeded;
    }

    void Print(string result, Colour colour, string? reason = null)
    {
        ResultLabel.Text = result;
        ResultLabel.Colour = colour;
        ReasonLabel.Text = reason ?? "";
        // A success brings no reason, so the reason for an earlier error disappears with it.
        ReasonLabel.Node.Active = reason is not null;
    }

    void ReloadList()
    {
        List.Show(_buildingSystem.Buildings);
        EmptyHint.Active = !_buildingSystem.Buildings.Any();
    }
}
