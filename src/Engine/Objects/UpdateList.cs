namespace Gorvash.Engine;

/// <summary>
/// The components that get one hook in every picture, in the order in which they were enabled.
/// One that leaves only empties its slot, so the list may change while it is walked.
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

    /// <summary>Those that arrive during the walk wait for the next picture.</summary>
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
