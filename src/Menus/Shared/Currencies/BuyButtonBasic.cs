using R3;

namespace Gorvash.Menus;

/// <summary>
/// A button with a price, in one currency or several. It only clicks if the player can pay; what can't be paid is written in coral.
/// </summary>
sealed class BuyButtonBasic : GorvashButton
{
    [Inject] readonly ResourcesUIService _resources = null!;

    [Assigned] internal BatchedWidgetsPool<ResourceWidget, IResourceUIModel> Amounts = null!;
    [Assigned] internal Node FreeLabel = null!;
    [Assigned] internal ShakeUIAnimation Shake = null!;

    readonly Subject<Unit> _refused = new();
    IReadOnlyList<IResourceUIModel> _cost = [];
    Sprite? _affordableFace;

    /// <summary>Raised when the button is pressed although the player can't pay the price.</summary>
    public Observable<Unit> OnNotEnoughResources => _refused;

    public IReadOnlyList<IResourceUIModel> Cost => _cost;

    public bool IsFree => _cost.Sum(part => part.Amount) < 1;

    public bool HasResources
    {
        get
        {
            for (var i = 0; i < _cost.Count; i++)
                if (!CanPay(_cost[i])) return false;
            return true;
        }
    }

    public void SetCost(eResource resource, int amount) => SetData([new BasicResourceUIModel(resource, amount)]);

    public void SetData(IEnumerable<IResourceUIModel> cost)
    {
        _cost = [.. cost];
        Amounts.Show(IsFree ? [] : _cost);
        Amounts.Node.Active = !IsFree;
        FreeLabel.Active = IsFree;

        // Enter presses the main button of every screen. That must not spend gems by accident.
        if (Node.Get<Shortcut>() is { } key) key.Enabled = !_cost.Any(part => part is { Resource: eResource.GEMS, Amount: > 0 });
        RefreshBackground();
    }

    protected override void InitializeInternal()
    {
        _affordableFace ??= Face;
        SetData([]);
    }

    /// <summary>Checks the price all the time, since the player's balance can change at any moment.</summary>
    protected override void OnUpdate() => RefreshBackground();

    protected override void OnClickInvoke()
    {
        if (HasResources)
        {
            base.OnClickInvoke();
            return;
        }

        Shake.Play();
        _refused.OnNext(Unit.Default);
    }

    void RefreshBackground()
    {
        if (!IsInitialized) return;
        Face = HasResources ? _affordableFace : Theme.Violet;
        for (var i = 0; i < Amounts.Widgets.Count; i++)
            Amounts.Widgets[i].AmountLabel.Colour = CanPay(_cost[i]) ? Theme.Cream : Theme.Coral;
    }

    bool CanPay(IResourceUIModel part) => _resources.HasEnoughResource(part.Resource, part.Amount);
}
