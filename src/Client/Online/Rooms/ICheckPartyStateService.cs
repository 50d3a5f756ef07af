namespace Gorvash.Client.Online;

/// The party answers this, for what lies below it.
public interface ICheckPartyStateService
{
    bool IsInParty { get; }
}
