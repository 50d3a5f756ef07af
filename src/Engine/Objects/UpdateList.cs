namespace Gorvash.Engine;

/// <summary>
/// The components that get one hook in every picture, in the order in which they were enabled.
/// A removed component leaves an empty slot, so that the list may change while it runs.
/// </summary>
sealed class UpdateList(Hook hook)
{
    readonly List<Component?> _slots = [];

    public void Add(Component component)
    {
        SlotOf(component) = _slots.Count;
        _slots.Add(component);
    }

    public void Remove(Component component)
    {
        _slots[SlotOf(component)] = null;
        SlotOf(component) = -1;
    }

    /// <summary>Calls the hook of all components. Those that are added meanwhile wait for the next picture.</summary>
    public void Run()
    {
        CloseGaps();
        for (int i = 0, count = _slots.Count; i < count; i++) _slots[i]?.Call(hook);
    }

    void CloseGaps()
    {
        var kept = 0;
        for (var i = 0; i < _slots.Count; i++)
        {
            if (_slots[i] is not { } component) continue;
            if (i != kept)
            {
                SlotOf(component) = kept;
                _slots[kept] = component;
            }
            kept++;
        }
        _slots.RemoveRange(kept, _slots.Count - kept);
    }

    ref int SlotOf(Component component) => ref hook == Hook.Update ? ref component.UpdateSlot : ref component.LateUpdateSlot;
}
