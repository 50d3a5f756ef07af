/*
 * Connects to a relay on the loopback address through LiteNetLib in manual mode, so packets are
 * received and handlers run only inside Poll, on the caller's thread. The handlers sort what
 * arrives into Reports, ChatReports or the RelayLink in Match. The queues have no locks, so poll a
 * client and empty its queues on the same thread. Set Match before the first match packet is due,
 * because packets are dropped while it is null.
 */
using System.Net;
using Gorvash.Economy;
using Gorvash.Lockstep;
using LiteNetLib;

namespace Gorvash.Load;

/// <summary>A minimal client of the relay. It has no thread of its own, so that one thread can poll a thousand of them.</summary>
public sealed class BareRelayClient : IDisposable
{
    readonly NetManager _socket;
    readonly NetPeer _peer;

    public BareRelayClient(int port, string ticket, string version = "load", RelayService service = RelayService.Rooms)
    {
        var listener = new EventBasedNetListener();
        listener.PeerDisconnectedEvent += (_, end) => ClosedFor = end.AdditionalData.TryGetByte(out var code) ? (RelayRefusal)code : 0;
        listener.NetworkReceiveEvent += (_, reader, channel, method) =>
        {
            // GetRemainingBytes makes a copy, which is needed because AutoRecycle takes the reader
            // back once this handler returns.
            var (bytes, isReliable) = (reader.GetRemainingBytes(), method != DeliveryMethod.Unreliable);
            if (service == RelayService.Chat) ChatReports.Enqueue(RelayProtocol.Decode<ChatReport>(bytes)!);
            else if (isReliable && channel == RelayProtocol.RequestChannel) Reports.Enqueue(RelayProtocol.Decode<RelayReport>(bytes)!);
            else Match?.Receive(bytes, isReliable);
        };

        _socket = new NetManager(listener) { AutoRecycle = true, IPv6Enabled = false, EnableStatistics = true };
        // Must be set before Connect, since a peer gets its channels when it is created.
        _socket.ChannelsCount = RelayProtocol.ChannelCount;
        // Port 0 lets the system pick a free port for each client.
        _socket.StartInManualMode(IPAddress.Loopback, IPAddress.IPv6Loopback, 0);
        var greeting = RelayProtocol.Encode(new RelayGreeting(ticket, service, version));
        // This only begins the connection. IsConnected turns true after later calls of Poll have
        // carried the handshake.
        _peer = _socket.Connect(new IPEndPoint(IPAddress.Loopback, port), greeting);
    }

    public Queue<RelayReport> Reports { get; } = new();

    public Queue<ChatReport> ChatReports { get; } = new();

    public bool IsConnected => _peer.ConnectionState == ConnectionState.Connected;

    /// <summary>Why the connection has ended: null while it lasts, 0 if no reason was given.</summary>
    public RelayRefusal? ClosedFor { get; private set; }

    public RelayLink? Match { get; set; }

    public NetStatistics Traffic => _socket.Statistics;

    public static async Task<(int Port, string Ticket)> TicketOf(WireClient player)
    {
        var reply = await player.Call(Wire.RelayTicket.Path.TrimStart('/'));
        return ((int)reply[Wire.RelayTicket.Port]!, (string)reply[Wire.RelayTicket.Ticket]!);
    }

    public void Send(RelayRequest request) => SendRequest(RelayProtocol.Encode(request));

    public void Send(ChatRequest request) => SendRequest(RelayProtocol.Encode(request));

    public void SendRequest(ReadOnlySpan<byte> bytes) => _peer.Send(bytes, RelayProtocol.RequestChannel, DeliveryMethod.ReliableOrdered);

    public void SendMatchPacket(ReadOnlySpan<byte> packet, bool isReliable)
    {
        if (isReliable) _peer.Send(packet, RelayProtocol.MatchChannel, DeliveryMethod.ReliableOrdered);
        else _peer.Send(packet, DeliveryMethod.Unreliable);
    }

    /// <summary>
    /// `elapsed` is the time since the previous call. PollEvents receives and runs the handlers,
    /// then ManualUpdate sends what is queued and advances resends and timeouts by that time.
    /// </summary>
    public void Poll(TimeSpan elapsed)
    {
        _socket.PollEvents();
        _socket.ManualUpdate((float)elapsed.TotalMilliseconds);
    }

    public void Dispose() => _socket.Stop();
}
