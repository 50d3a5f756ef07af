using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Gorvash.Proxy;

/// <summary>How bad a line is. The lag is the round trip; jitter and loss come on each way.</summary>
public sealed record LineQuality(int LagMs = 0, int JitterMs = 0, double LossPercent = 0);

/// <summary>
/// Stands before a UDP port on loopback, and delays, loses and counts what passes.
/// Set `GameServer.AnnouncedRelayPort` to its port, and every client comes through it.
/// </summary>
public sealed class UdpProxy : IDisposable
{
    /// <summary>IPv4 and UDP.</summary>
    const int HeaderBytes = 28;

    /// <summary>A clock may stand still while a game works, and the transport counts silence in real time.</summary>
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

    /// <summary>May be changed at any time; a loss of 100 cuts the line.</summary>
    public LineQuality Quality { get; set; }

    /// <summary>As sent by all clients together, headers and lost packets included.</summary>
    public long BytesUp => Interlocked.Read(ref _bytesUp);

    public long BytesDown => Interlocked.Read(ref _bytesDown);

    /// <summary>From now on all clients come from other ports, as behind a router that has dialled anew.</summary>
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
            // Windows tells in this way that an earlier packet found nobody.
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
