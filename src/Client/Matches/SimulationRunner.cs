using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.Client;

/// <summary>
/// Holds and advances the current match. This happens after the updates, so that the match gets this picture's input, and
/// before the late updates, so that cameras and labels follow the result. Listeners can subscribe before there is a match.
/// </summary>
public sealed class SimulationRunner : TreeService
{
    /// <summary>Number of ticks at once above which the match counts as catching up. No stutter causes as many.</summary>
    const int LongestStep = Frame.TicksPerSecond / 2;

    readonly List<Subscription> _subscriptions = [];
    Session? _session;
    int _shownTick;

    public bool IsSimRunning { get; private set; }

    /// <summary>True while the match catches up with the others after an interrupted connection, too fast to be watched.</summary>
    public bool IsCatchingUp { get; private set; }

    /// <summary>A match that is stopped can still be read until the next one starts, since its scene stands a little longer.</summary>
    public Session Game => _session ?? throw new InvalidOperationException("No match has been started. Ask IsSimRunning first.");

    /// <summary>Returns the network round trip in milliseconds. Null for a match without other people.</summary>
    public Func<int>? Ping { get; private set; }

    /// <summary>The local player's input for a tick.</summary>
    public Func<uint>? PollInput { get; set; }

    /// <summary>After every tick, also those that are played again or never shown.</summary>
    public event Action<Frame>? TickPlayed;

    /// <summary>Raised when the frames are ready to be shown, and before the events of their ticks are delivered.</summary>
    public event Action? Simulated;

    /// <summary>Once in each picture, after the events.</summary>
    public event Action? UpdateView;

    /// <summary>After `UpdateView`. Views of destroyed entities can be released now.</summary>
    public event Action? ViewUpdated;

    /// <summary>The runner owns the session from here on.</summary>
    public void Start(Session game, Func<int>? ping = null)
    {
        Stop();
        _session?.Dispose();
        _session = game;
        Ping = ping;
        IsSimRunning = true;
        game.IsWatched = true;
        game.PollInput = _ => PollInput?.Invoke() ?? 0;
        game.TickPlayed += frame => TickPlayed?.Invoke(frame);
        _shownTick = game.Predicted.Number;
        game.Simulated += () =>
        {
            IsCatchingUp = game.Predicted.Number > _shownTick + LongestStep;
            _shownTick = game.Predicted.Number;
            Simulated?.Invoke();
        };
        foreach (var subscription in _subscriptions) subscription.Attach(game.Events);

        // Start half a tick in: at 60 pictures a second, each picture then gets exactly one tick, despite jitter.
        game.Update(TimeSpan.FromSeconds(0.5 / Frame.TicksPerSecond));
    }

    public void Stop()
    {
        foreach (var subscription in _subscriptions) subscription.Detach();
        Ping = null;
        IsSimRunning = false;
        IsCatchingUp = false;
    }

    public void Subscribe<T>(object listener, Action<T> handler) where T : unmanaged, IEvent =>
        Add(new Subscription(listener, events => events.Subscribe(handler)));

    /// <summary>Subscribes to an event that is delivered only once its tick is verified: a little later, but never twice.</summary>
    public void SubscribeVerified<T>(object listener, Action<T> handler) where T : unmanaged, IEvent =>
        Add(new Subscription(listener, events => events.SubscribeVerified(handler)));

    /// <summary>Ends all subscriptions of the listener.</summary>
    public void Unsubscribe(object listener)
    {
        foreach (var subscription in _subscriptions)
            if (subscription.Listener == listener) subscription.Detach();
        _subscriptions.RemoveAll(subscription => subscription.Listener == listener);
    }

    public override void AfterUpdate()
    {
        if (!IsSimRunning) return;

        // An online match follows the relay's clock, which is never paused or slowed down.
        Game.Update(TimeSpan.FromSeconds(_session is OnlineSession ? Tree.Clock.RealDelta : Tree.Clock.Delta));
        if (IsSimRunning) UpdateView?.Invoke();
        if (IsSimRunning) ViewUpdated?.Invoke();
    }

    public override void Dispose()
    {
        Stop();
        _session?.Dispose();
        _session = null;
    }

    void Add(Subscription subscription)
    {
        _subscriptions.Add(subscription);
        if (IsSimRunning) subscription.Attach(Game.Events);
    }

    sealed class Subscription(object listener, Func<EventHub, IDisposable> subscribe)
    {
        IDisposable? _live;

        public object Listener => listener;

        public void Attach(EventHub events) => _live = subscribe(events);

        public void Detach()
        {
            _live?.Dispose();
            _live = null;
        }
    }
}
