using R3;

namespace Gorvash.Menus;

/// <summary>Keeps exactly one of the tabs below it chosen; at the start, the first.</summary>
sealed class GorvashTabButtonsGroup : BaseWidget
{
    readonly Subject<int> _selected = new();
    List<GorvashTabButton> _tabs = [];
    Sequence? _switch;

    /// <summary>Raised with the index of the tab when the player selects another one.</summary>
    public Observable<int> onTabSelected => _selected;

    public IReadOnlyList<GorvashTabButton> TabButtons => _tabs;

    public GorvashTabButton? CurrentTabButton => _tabs.Find(tab => tab.IsSelected);

    /// <summary>Selects a tab without raising `onTabSelected`. Does nothing if there is no tab with this index.</summary>
    public void SelectInstantly(int index)
    {
        if (index < 0 || index >= _tabs.Count) return;
        _switch?.Complete();
        foreach (var tab in _tabs) tab.SetSelected(tab.Index == index).Complete();
    }

    public void SetInteractable(bool interactable)
    {
        foreach (var tab in _tabs) tab.Interactable = interactable;
    }

    /// <summary>Removes a tab from the group. The caller has to hide it.</summary>
    public void RemoveButton(GorvashTabButton tab)
    {
        if (_tabs.Remove(tab)) RefreshIndexes();
    }

    protected override void InitializeInternal()
    {
        _tabs = Node.GetAllInChildren<GorvashTabButton>();
        RefreshIndexes();
        SelectInstantly(0);
    }

    protected override void SubscribeToEventsInternal()
    {
        foreach (var tab in _tabs) On(tab, () => Choose(tab));
    }

    void RefreshIndexes()
    {
        foreach (var (index, tab) in _tabs.Index()) tab.Index = index;
    }

    void Choose(GorvashTabButton tab)
    {
        if (tab.IsSelected || !_tabs.Contains(tab) || _switch is { IsActive: true }) return;

        _switch = Node.Sequence();
        if (CurrentTabButton is { } before) _switch.Append(before.SetSelected(false));
        _switch.Join(tab.SetSelected(true));
        _selected.OnNext(tab.Index);
    }
}
