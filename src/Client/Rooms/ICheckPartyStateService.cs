namespace Gorvash.Client;

/// The party answers this, for what lies below it.
public interface ICheckPartyStateService
{
    bool IsInParty { get; }
}
