namespace Gorvash.Client.Online;

/// The parties answer this. Where there are none, nobody is in one.
public interface ICheckPartyStateService
{
    bool IsInParty { get; }
}
