using Gorvash.Economy;

namespace Gorvash.Server.Tests;

/// <summary>A connection that keeps the relay's reports. The test decides how long it has been silent.</summary>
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
