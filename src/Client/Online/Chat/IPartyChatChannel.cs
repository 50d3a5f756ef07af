namespace Gorvash.Client.Online;

/// The parties answer this.
public interface IPartyChatChannel
{
    /// None outside a party.
    string? GetPartyChatChannel();
}
