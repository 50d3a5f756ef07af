using System.Collections.ObjectModel;

namespace Gorvash.Shell;

/// <summary>A cache of unique elements that remembers of each when it was last updated and whether only part of it is known.</summary>
sealed class ExpirablePartialUniqueList<T>(ITimeProvider timeProvider, int expirationDuration) : Collection<T> where T : notnull
{
    sealed class InfoNode(int lastUpdateTime)
    {
        public bool IsPartial = true;
        public int LastUpdateTime = lastUpdateTime;
    }

    readonly Dictionary<T, InfoNode> _info = [];

    public bool IsExpired(T element) => CalculateTimeToExpire(element) < 1;

    /// <summary>Seconds left; negative once they have passed.</summary>
    public int CalculateTimeToExpire(T element) => LastUpdateTime(element) + expirationDuration - timeProvider.Time;

    public int LastUpdateTime(T element) => InfoOf(element).LastUpdateTime;

    public void SetAsUpdated(T element) => InfoOf(element).LastUpdateTime = timeProvider.Time;

    public bool IsPartial(T element) => InfoOf(element).IsPartial;

    public bool IsComplete(T element) => !IsPartial(element);

    public void SetAsPartial(T element) => InfoOf(element).IsPartial = true;

    public void SetAsComplete(T element) => InfoOf(element).IsPartial = false;

    protected override void InsertItem(int index, T item)
    {
        Remember(item);
        base.InsertItem(index, item);
    }

    protected override void SetItem(int index, T item)
    {
        if (!item.Equals(this[index]))
        {
            Remember(item);
            _info.Remove(this[index]);
        }
        base.SetItem(index, item);
    }

    protected override void RemoveItem(int index)
    {
        _info.Remove(this[index]);
        base.RemoveItem(index);
    }

    protected override void ClearItems()
    {
        _info.Clear();
        base.ClearItems();
    }

    void Remember(T item)
    {
        if (!_info.TryAdd(item, new InfoNode(timeProvider.Time)))
            throw new DuplicateItemException($"Element {item} is already present in list.");
    }

    InfoNode InfoOf(T element) =>
        _info.GetValueOrDefault(element) ?? throw new ItemNotFoundException($"Element {element} is not present in collection.");
}

sealed class DuplicateItemException(string message) : Exception(message);

sealed class ItemNotFoundException(string message) : Exception(message);
