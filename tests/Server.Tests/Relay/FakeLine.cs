using Gorvash.Economy;

namespace Gorvash.Server.Tests;

/// <summary>Keeps what the relay reports, and is silent for as long as a test likes.</summary>
sealed class FakeLine : IPeerLine
{
    public List<RelayReport> Reports { get; } = [];

    public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        if (channel == RelayProtocol.RequestChannel) Reports.Add(RelayProtocol.Decode<RelayReport>(bytes)!);
    }

    public bool IsLocal { get; set; }

    public TimeSpan Silence { get; set; }

    public int WaitingOn(byte channel) => 0;

    public void Close(RelayRefusal reason) { }
}
