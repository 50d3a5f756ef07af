namespace Gorvash.Menus;

/// <summary>Shows one of the pages below it at a time, and at first none. They all share one model.</summary>
class SubMenusController<TModel> : BaseWidget
{
    List<SubMenu<TModel>> _pages = [];
    Sequence? _switch;

    public IReadOnlyList<SubMenu<TModel>> SubMenus => _pages;

    public SubMenu<TModel>? CurrentSubMenu { get; private set; }

    public void SetData(TModel model)
    {
        foreach (var page in _pages) page.SetData(model);
    }

    public void Refresh() => CurrentSubMenu?.Refresh();

    /// <summary>The old page fades out while the new one fades in.</summary>
    public void SelectSubMenu(int index)
    {
        if (Switch(index)) OnSubMenuSelectedInternal(index);
    }

    public void SelectSubMenuInstantly(int index)
    {
        if (!Switch(index)) return;
        _switch!.Complete();
        OnSubMenuSelectedInternal(index);
    }

    public void ResetSubMenu()
    {
        _switch?.Complete();
        CurrentSubMenu = null;
        foreach (var page in _pages)
        {
            page.UnSubscribeToEvents();
            page.Node.Active = false;
        }
    }

    protected virtual void OnSubMenuSelectedInternal(int index) { }

    protected override void InitializeInternal()
    {
        _pages = Node.GetAllInChildren<SubMenu<TModel>>();
        foreach (var (index, page) in _pages.Index()) page.Index = index;
        ResetSubMenu();
    }

    protected override void DisposeInternal() => _switch?.Kill();

    bool Switch(int index)
    {
        if (_pages.ElementAtOrDefault(index) is not { } next)
        {
            Log.Error($"Error setting submenu with index: {index}");
            return false;
        }
        if (next == CurrentSubMenu)
        {
            Log.Warn($"Sub menu index {index} is already selected");
            return false;
        }

        _switch?.Complete();
        _switch = Node.Sequence();
        if (CurrentSubMenu is not null) _switch.Append(CurrentSubMenu.Hide());
        _switch.Join(next.Show());
        CurrentSubMenu = next;
        return true;
    }
}
