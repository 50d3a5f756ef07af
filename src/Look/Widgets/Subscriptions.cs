using R3;

namespace Gorvash.Look;

public interface IClickable
{
    event Action? onClick;
}

/// <summary>A list of subscriptions that are ended all at once.</summary>
public sealed class Subscriptions
{
    readonly List<IDisposable> _held = [];

    public void On(IClickable button, Action clicked)
    {
        button.onClick += clicked;
        Keep(Disposable.Create(() => button.onClick -= clicked));
    }

    public void On<T>(Observable<T> source, Action<T> heard) => Keep(source.Subscribe(heard));

    public void Keep(IDisposable subscription) => _held.Add(subscription);

    public void Clear()
    {
        foreach (var subscription in _held) subscription.Dispose();
        _held.Clear();
    }
}
