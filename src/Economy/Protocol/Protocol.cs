namespace Gorvash.Economy;

/// What client and server have agreed on.
public static class Protocol
{
    public const int Version = 2;

    /// Carries a random id that is the same on every try of a call, so that the server acts once however often it is asked.
    public const string CallIdHeader = "X-Call-Id";

    /// What both sides sign with unless their settings say otherwise. A server that others can reach should have its own.
    public const string DefaultSecret = "hollow-vessel-with-a-light-inside";
}
