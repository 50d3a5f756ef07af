using System.Security.Cryptography;

namespace Gorvash.Client;

/// Only the founder makes the name up, and the others learn it from their invitations.
public sealed class PartyNameGenerationService(MultiplayerClientService client)
{
    public string Generate() =>
        FormattableString.Invariant($"{client.ClientId.GetHashCode()}#{RandomNumberGenerator.GetInt32(1_000_000):D6}");
}
