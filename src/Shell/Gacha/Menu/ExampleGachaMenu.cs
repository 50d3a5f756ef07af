/*
 * Joins the chests, one spin and a row of prizes on one screen. AssociatePrizes and ShowError are
 * the callbacks that both the chest widgets and the spin button hand to their systems, so results
 * of either kind end up in the same grid and the same warning.
 */
namespace Gorvash.Shell;

/// <summary>Shows the prizes of the last chest or spin, above the chests and the wheel that give them.</summary>
sealed class ExampleGachaMenu : ShellMenu
{
    const string Spin = "LUCKY_SPIN";

    [Inject] readonly GachaSpinSystem _spins = null!;
    [Inject] readonly IGameStaticModel _staticModel = null!;
    [Inject] readonly ChestSystem _chestSystem = null!;
    [Inject] readonly IWarehouse<ChestModel> _chests = null!;

    [Assigned] internal BatchedWidgetsPool<ChestWidget, ChestModel> Chests = null!;
    [Assigned] internal Node Grid = null!, Hint = null!;
    [Assigned] internal GorvashButton SpinButton = null!;
    [Assigned] internal Label SpinPrice = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    protected override bool Slides => true;

    public void AssociatePrizes(GachaPrizesModel[] prizes)
    {
        GachaLayout.ShowPrizes(Grid, prizes);
        Hint.Active = prizes.Length == 0;
    }

    public void ShowError(int errorCode) => Warning.Show(Texts.Explain(errorCode));

    protected override void SubscribeToEventsInternal() => On(SpinButton, () => _spins.LaunchSpin(Spin, AssociatePrizes, ShowError));

    /// <summary>
    /// An empty array clears the grid and brings the hint back for the next visit.
    /// </summary>
    protected override void PostHide() => AssociatePrizes([]);

    protected override void Refresh()
    {
        // Has to come before Chests reads the warehouse, or new records would not show.
        _chestSystem.RefreshWarehouses();
        Chests.Show(_chests.OrderBy(chest => chest.Template.time_to_open));
        // An unknown spin leaves the price blank.
        SpinPrice.Text = $"{_staticModel.GetGachaSpin(Spin)?.amount}";
    }
}
