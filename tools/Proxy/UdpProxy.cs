using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Gorvash.Proxy;

/// <summary>The faults of a simulated line. The lag is that of a round trip. Jitter and loss apply to each direction.</summary>
public sealed record LineQuality(int LagMs = 0, int JitterMs = 0, double LossPercent = 0);

/// <summary>
/// Forwards packets to a UDP port on loopback and back, and delays, drops and counts them. To send all clients through it, set
/// `GameServer.AnnouncedRelayPort` to its `Port`.
/// </summary>
public sealed class UdpProxy : IDisposable
{
    /// <summary>Size of a packet's IPv4 and UDP headers.</summary>
    public const int HeaderBytes = 28;

    /// <summary>
    /// How much longer than its delay a packet can be held back in real time. `_clock` may stand still while a game is busy, but the
    /// transport measures in real time how long the other side has been silent.
    /// </summary>
    static readonly TimeSpan LongestStandstill = TimeSpan.FromSeconds(1);

    readonly Socket _front = Open();
    readonly IPEndPoint _target;
    readonly TimeProvider _clock;
    readonly Thread _thread;
    readonly Random _dice = new(1);

    // The target tells its clients apart by their ports, so each gets a socket of its own.
    readonly Dictionary<EndPoint, Socket> _socketOf = [];
    readonly Dictionary<Socket, EndPoint> _clientOf = [];
    readonly PriorityQueue<(Socket From, EndPoint To, byte[] Bytes, TimeSpan Latest), (TimeSpan Due, long Order)> _underWay = new();
    readonly long _opened = Stopwatch.GetTimestamp();
    long _bytesUp, _bytesDown, _order;
    volatile bool _isStopping, _hasMoved;

    public UdpProxy(int targetPort, LineQuality quality, TimeProvider? clock = null)
    {
        _target = new IPEndPoint(IPAddress.Loopback, targetPort);
        Quality = quality;
        _clock = clock ?? TimeProvider.System;
        Port = ((IPEndPoint)_front.LocalEndPoint!).Port;
        _thread = new Thread(Run) { Name = "UDP proxy", IsBackground = true };
        _thread.Start();
    }

    public int Port { get; }

    /// <summary>The faults of the line. They can be changed at any time, and a loss of 100 percent cuts the line.</summary>
    public LineQuality Quality { get; set; }

    /// <summary>Bytes that all clients together have sent, including headers and lost packets.</summary>
    public long BytesUp => Interlocked.Read(ref _bytesUp);

    public long BytesDown => Interlocked.Read(ref _bytesDown);

    /// <summary>Gives every client a new port, as happens when a router reconnects.</summary>
    public void Move() => _hasMoved = true;

    public void Dispose()
    {
        _isStopping = true;
        _thread.Join();
        foreach (var socket in _clientOf.Keys.Append(_front)) socket.Dispose();
    }

    static Socket Open()
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        return socket;
    }

    void Run()
    {
        var (start, buffer) = (_clock.GetTimestamp(), new byte[2048]);
        while (!_isStopping)
        {
            if (_hasMoved) ForgetAddresses();
            List<Socket> readable = [_front, .. _clientOf.Keys];
            Socket.Select(readable, null, null, microSeconds: 1000);
            var now = _clock.GetElapsedTime(start);
            foreach (var socket in readable) Take(socket, buffer, now);

            for (; _underWay.TryPeek(out var packet, out var place); _underWay.Dequeue())
            {
                if (place.Due > now && packet.Latest > Stopwatch.GetElapsedTime(_opened)) break;
                packet.From.SendTo(packet.Bytes, packet.To);
            }
        }
    }

    void ForgetAddresses()
    {
        _hasMoved = false;
        _underWay.Clear();
        foreach (var socket in _clientOf.Keys) socket.Dispose();
        _clientOf.Clear();
        _socketOf.Clear();
    }

    void Take(Socket socket, byte[] buffer, TimeSpan now)
    {
        EndPoint sender = _target;
        int length;
        try
        {
            length = socket.ReceiveFrom(buffer, ref sender);
        }
        catch (SocketException error) when (error.SocketErrorCode == SocketError.ConnectionReset)
        {
            // Windows reports in this way that nothing listened at the port to which an earlier packet was sent.
            return;
        }

        var isUp = socket == _front;
        Interlocked.Add(ref isUp ? ref _bytesUp : ref _bytesDown, length + HeaderBytes);
        var quality = Quality;
        if (_dice.NextDouble() * 100 < quality.LossPercent) return;

        var delay = TimeSpan.FromMilliseconds(quality.LagMs / 2.0 + _dice.NextDouble() * quality.JitterMs);
        var (from, to) = isUp ? (SocketOf(sender), _target) : (_front, _clientOf[socket]);
        var latest = Stopwatch.GetElapsedTime(_opened) + delay + LongestStandstill;
        _underWay.Enqueue((from, to, buffer[..length], latest), (now + delay, _order++));
    }

    Socket SocketOf(EndPoint client)
    {
        if (_socketOf.TryGetValue(client, out var socket)) return socket;

        socket = _socketOf[client] = Open();
        _clientOf[socket] = client;
        return socket;
    }
}
