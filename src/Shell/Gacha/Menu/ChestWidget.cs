/*
 * Shows one chest with its countdown and turns its two buttons into calls on ChestSystem.
 * RefreshData fills in what comes from the template, while ShowTime runs again on each tick, so
 * that price, time and buttons follow the clock and the chest's state without an event. Results go
 * to the menu above, which shows the prizes or the error.
 */
namespace Gorvash.Shell;

sealed class ChestWidget : PooledWidget<ChestModel>
{
    [Inject] readonly ChestSystem _chests = null!;
    [Inject] readonly IGameDynamicModel _records = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Picture = null!;
    [Assigned] internal Node Timer = null!;
    [Assigned] internal Label Name = null!, TimeLeft = null!, OpenWords = null!, Price = null!;
    [Assigned] internal GorvashButton OpenButton = null!, SkipButton = null!;

    /// <summary>
    /// Looked up at first use, when the widget hangs below the menu, and then kept.
    /// </summary>
    ExampleGachaMenu Menu => field ??= Node.GetInParents<ExampleGachaMenu>()!;

    /// <summary>
    /// IsOpening matters for a template that takes 0 seconds: its time left is zero before it is
    /// even started.
    /// </summary>
    bool IsDue => _chests.GetOpenTimeLeft(Model) <= TimeSpan.Zero && Model.Data.IsOpening;

    public override void RefreshData()
    {
        Node.Name = Model.Template.id;
        Picture.Load(Model.Template.icon);
        Name.Text = _texts.Get(Model.Template.name ?? "");
        ShowTime();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(OpenButton, Open);
        On(SkipButton, Skip);
    }

    protected override void TickInternal(float deltaTime) => ShowTime();

    void ShowTime()
    {
        Price.Text = $"{_chests.GetOpenInstantlyPriceQuantity(Model, out var left)}";
        TimeLeft.Text = Math.Max(0, (int)left.TotalSeconds).ToShortReadableTime(_texts, maxTimeUnits: 2);
        OpenWords.Text = _texts.Get(Model.Data.IsOpening ? "SHELL_OPEN" : "SHELL_START");
        // Skipping is possible before and during the wait, opening before and after it. Both
        // buttons are live together only on a chest that has not been started.
        Timer.Active = SkipButton.Interactable = !IsDue;
        OpenButton.Interactable = IsDue || !Model.Data.IsOpening;
    }

    void Open()
    {
        if (!Model.Data.IsOpening) _chests.StartOpen(Model.Id, onError: Menu.ShowError);
        else if (_records.FreeChests.ContainsKey(Model.Id)) _chests.FinishOpenFree(Model.Id, Menu.AssociatePrizes, Menu.ShowError);
        else _chests.FinishOpen(Model.Id, index: Model.Id, Menu.AssociatePrizes, Menu.ShowError);
    }

    void Skip()
    {
        if (Model.Data.IsOpening) _chests.FinishOpenInstantly(Model.Id, index: Model.Id, Menu.AssociatePrizes, Menu.ShowError);
        else _chests.OpenInstantly(Model.Id, index: Model.Id, Menu.AssociatePrizes, Menu.ShowError);
    }
}
