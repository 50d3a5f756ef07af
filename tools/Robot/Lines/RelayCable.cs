/*
 * Connects a game to the simulated relay. `Connect` makes a `Connection`, which pairs two line
 * ends and repeats its greeting until an answer comes or the attempts run out. At the server,
 * `BeHeard` has the far end admitted or refused, and `Answer` carries the verdict back to
 * `BeAnswered`. What the game must learn is queued in `_arrived`, and raised as events by `Poll`.
 */
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>Makes a machine's connections to the relay over its simulated cable.</summary>
sealed class RelayCable(GameClock clock, Cable cable, Backstage server) : IRelayTransport
{
    public TimeProvider Clock => clock;

    public IRelayConnection Connect(int port, byte[] greeting) => new Connection(clock, cable, server, greeting);

    /// <summary>The game's end of a connection. What has arrived waits until the game calls `Poll`.</summary>
    sealed class Connection : IRelayConnection
    {
        /// <summary>Time between two attempts to connect, as in the real transport.</summary>
        static readonly TimeSpan KnockInterval = TimeSpan.FromMilliseconds(500);

        readonly GameClock _clock;
        readonly Cable _cable;
        readonly Backstage _server;
        readonly byte[] _greeting;
        readonly LineEnd _end, _far;
        readonly Queue<Action> _arrived = new();
        bool _isOpen, _hasBeenHeard;
        int _knocks;

        public Connection(GameClock clock, Cable cable, Backstage server, byte[] greeting)
        {
            _clock = clock;
            _cable = cable;
            _server = server;
            _greeting = greeting;
            (_end, _far) = LineEnd.Pair(clock, cable);
            // The event is read when `Poll` runs the entry, so a handler added after `Connect`
            // returns still gets the packet.
            _end.Received = (bytes, channel, isReliable) => _arrived.Enqueue(() => Received?.Invoke(bytes, channel, isReliable));
            _end.HungUp = reason => _arrived.Enqueue(() => Closed?.Invoke(reason?.Cause ?? DisconnectCause.Lost));
            Knock();
        }

        public event Action? Opened;
        public event PacketReceiver? Received;
        public event Action<DisconnectCause>? Closed;

        public TimeSpan RoundTrip => _end.RoundTrip;

        /// <summary>
        /// Until `Open` sets the time last heard, the end's silence would count from the clock's
        /// zero.
        /// </summary>
        public TimeSpan Silence => _isOpen ? _end.Silence : TimeSpan.Zero;

        public void Poll()
        {
            while (_arrived.TryDequeue(out var arrival)) arrival();
        }

        public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable) => _end.Send(bytes, channel, isReliable);

        public void Dispose()
        {
            _end.HangUp();
            // Drops events that are still queued, so a handler that disposes the connection also
            // ends the loop in `Poll`.
            _arrived.Clear();
        }

        void Knock()
        {
            if (_isOpen || _end.IsOver) return;

            // Compares before it counts: if `MostKnocks` were 3, greetings would leave at 0, 500
            // and 1000 ms, and the call at 1500 ms would give up.
            if (_knocks++ == RelayProtocol.MostKnocks)
            {
                _end.End();
                _arrived.Enqueue(() => Closed?.Invoke(DisconnectCause.Unreachable));
                return;
            }

            _cable.Carry(_greeting.Length, isUp: true, BeHeard);
            _clock.After(KnockInterval, Knock);
        }

        /// <summary>Handles a greeting that has arrived at the server. A repeated greeting gets the same answer again.</summary>
        void BeHeard()
        {
            // A stopped server stays silent and `_hasBeenHeard` stays false, so a later knock can
            // still be admitted.
            if (!_server.IsRunning) return;

            if (_hasBeenHeard) Answer(isWelcome: !_far.IsOver);
            else if (!_server.Admit(_greeting, _far, onWelcome: () => Answer(isWelcome: true)))
            {
                _far.End();
                Answer(isWelcome: false);
            }

            _hasBeenHeard = true;
        }

        void Answer(bool isWelcome) => _cable.Carry(bytes: 11, isUp: false, () => BeAnswered(isWelcome));

        void BeAnswered(bool isWelcome)
        {
            // Repeated greetings bring several answers, of which the first decides.
            if (_isOpen || _end.IsOver) return;

            if (isWelcome)
            {
                _isOpen = true;
                _end.Open();
                _arrived.Enqueue(() => Opened?.Invoke());
            }
            else
            {
                _end.End();
                _arrived.Enqueue(() => Closed?.Invoke(DisconnectCause.NoTicket));
            }
        }
    }
}
