using Gorvash.Economy;

namespace Gorvash.Client;

interface ISecuritySigner
{
    /// The digest that the backend recomputes over the text as it receives it.
    string Sign(string sourceString);

    bool Check(string sourceString, string sign);
}

sealed class CallSecuritySigner(CoreServerSettings settings) : ISecuritySigner
{
    public string Sign(string sourceString) => RequestSignature.Sign(sourceString, settings.ServerHash);

    public bool Check(string sourceString, string sign) => RequestSignature.Check(sourceString, settings.ServerHash, sign);
}
