using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Collects the events of a match's ticks and hands each to its listeners once, however often its tick runs.</summary>
public sealed class EventHub
{
    /// <summary>
    /// How many ticks ahead of the verified one events are remembered, so that they aren't delivered
    /// again when their tick is rerun.
    /// </summary>
    public const int Horizon = 64;

    /// <summary>An event that a predicted frame has raised. `Run` is the latest run of its tick that has raised it.</summary>
    record struct Predicted(EventKey Key, long Run);

    readonly record struct Waiting(Channel Channel, EventKey Key, int Offset);

    readonly TypeTable<Channel> _channels = new(), _verifiedChannels = new();
    readonly List<Predicted>[] _predictedByTick = [.. Enumerable.Range(0, Horizon).Select(_ => new List<Predicted>(32))];
    readonly List<Waiting> _waiting = new(256);
    readonly List<(EventKey Key, bool Confirmed)> _settled = new(64);

    // Events wait here as bytes, so that one pool serves every kind.
    byte[] _pool = new byte[16 << 10];
    int _pooled;
    long _run;

    /// <summary>
    /// Raised for each event that was delivered from a predicted frame, once its tick is verified. True if
    /// the verified tick raised it too.
    /// </summary>
    public event Action<EventKey, bool>? Settled;

    /// <summary>The event that is being delivered.</summary>
    public EventKey Current { get; private set; }

    public IDisposable Subscribe<T>(Action<T> listener) where T : unmanaged, IEvent => Subscribe(_channels, listener);

    /// <summary>
    /// Subscribes to events of verified ticks only. They arrive late, but none is missed or delivered twice. Listeners to predicted
    /// events can hear of one twice, since a correction can move it to another tick, which makes it a new event.
    /// </summary>
    public IDisposable SubscribeVerified<T>(Action<T> listener) where T : unmanaged, IEvent => Subscribe(_verifiedChannels, listener);

    /// <summary>Delivers what was raised since the last call, in order.</summary>
    public void Dispatch()
    {
        for (int i = 0; i < _waiting.Count; i++)
        {
            Current = _waiting[i].Key;
            _waiting[i].Channel.Deliver(_pool.AsSpan(_waiting[i].Offset));
        }

        foreach (var (key, confirmed) in _settled) Settled?.Invoke(key, confirmed);
        _waiting.Clear();
        _settled.Clear();
        _pooled = 0;
    }

    internal void BeginRun() => _run++;

    internal void Record<T>(Frame frame, T raised) where T : unmanaged, IEvent
    {
        if (frame.IsVerified && _verifiedChannels[TypeIndex<T>.Value] is { } verified) Enqueue(verified, KeyOf(frame, raised), raised);
        if (_channels[TypeIndex<T>.Value] is not { } channel) return;

        var key = KeyOf(frame, raised);
        var predicted = _predictedByTick[key.Tick % Horizon];

        // An event delivered earlier cancels only one equal event of a rerun, so that two equal hits in one tick both show.
        foreach (ref var earlier in CollectionsMarshal.AsSpan(predicted))
        {
            if (earlier.Key != key || earlier.Run == _run) continue;
            earlier.Run = _run;
            return;
        }

        if (frame.IsPredicted) predicted.Add(new Predicted(key, _run));
        Enqueue(channel, key, raised);
    }

    /// <summary>Reports which predicted events of a tick were confirmed. Call it after the verified run of that tick.</summary>
    internal void Settle(int tick)
    {
        var predicted = _predictedByTick[tick % Horizon];
        if (Settled != null)
            foreach (var earlier in predicted) _settled.Add((earlier.Key, earlier.Run == _run));
        predicted.Clear();
    }

    /// <summary>
    /// Forgets the predicted events of all ticks except those from `first` to `last`. Call it after a jump to another tick.
    /// </summary>
    internal void KeepPredicted(int first, int last)
    {
        foreach (var predicted in _predictedByTick) predicted.RemoveAll(earlier => earlier.Key.Tick < first || earlier.Key.Tick > last);
    }

    static EventKey KeyOf<T>(Frame frame, T raised) where T : unmanaged, IEvent => new(frame.Number, T.Id, raised.GetHashCode());

    static Subscription<T> Subscribe<T>(TypeTable<Channel> channels, Action<T> listener) where T : unmanaged, IEvent =>
        new((Channel<T>)(channels[TypeIndex<T>.Value] ??= new Channel<T>()), listener);

    void Enqueue<T>(Channel channel, EventKey key, T raised) where T : unmanaged
    {
        if (_pooled + Unsafe.SizeOf<T>() > _pool.Length) Array.Resize(ref _pool, 2 * _pool.Length + Unsafe.SizeOf<T>());
        MemoryMarshal.Write(_pool.AsSpan(_pooled), in raised);
        _waiting.Add(new Waiting(channel, key, _pooled));
        _pooled += Unsafe.SizeOf<T>();
    }

    abstract class Channel
    {
        public abstract void Deliver(ReadOnlySpan<byte> bytes);
    }

    sealed class Channel<T> : Channel where T : unmanaged
    {
        // Replaced, never changed, so that listeners can come and go during a delivery.
        public Subscription<T>[] Subscriptions = [];

        public override void Deliver(ReadOnlySpan<byte> bytes)
        {
            var raised = MemoryMarshal.Read<T>(bytes);
            foreach (var subscription in Subscriptions)
            {
                try
                {
                    subscription.Listener?.Invoke(raised);
                }
                catch (Exception failure)
                {
                    Log.Error($"#Events# A listener of {typeof(T).Name} failed: {failure}");
                }
            }
        }
    }

    sealed class Subscription<T> : IDisposable where T : unmanaged
    {
        readonly Channel<T> _channel;

        public Subscription(Channel<T> channel, Action<T> listener)
        {
            (_channel, Listener) = (channel, listener);
            channel.Subscriptions = [.. channel.Subscriptions, this];
        }

        public Action<T>? Listener { get; private set; }

        public void Dispose()
        {
            Listener = null;
            _channel.Subscriptions = Array.FindAll(_channel.Subscriptions, other => other != this);
        }
    }
}
