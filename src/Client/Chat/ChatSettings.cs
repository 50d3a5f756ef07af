using Gorvash.Economy;

namespace Gorvash.Client;

public sealed class ChatSettings
{
    /// Only players with the same version reach each other.
    public string ProtocolVersion { get; init; } = "";

    public string ChatRegion { get; init; } = ChatProtocol.RegionChannel;

    /// In UTF-16 units.
    public int MaxMessageLength { get; init; } = 140;

    /// Seconds between two tries to connect, or to get into a channel.
    public int ReconnectTime { get; init; } = 1;

    /// Seconds from a drop, after which the chat waits for a sign that the server is back.
    public int ReconnectTimeout { get; init; } = 60;
}
