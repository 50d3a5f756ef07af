using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

sealed record PushMessage(string From, IReadOnlyDictionary<string, string> Data);

/// <summary>Replaces a push service. The profile's token is random, and messages arrive only when somebody calls `Deliver`.</summary>
sealed class PushMessaging(Preferences preferences, Random chance)
{
    public enum Status { Available, UnavailableStorage }

    static readonly Setting<string> Token = new("push_token", "");

    public event Action<string>? TokenReceived;

    public event Action<PushMessage>? MessageReceived;

    /// <summary>Creates the profile's token if it has none. Fails if the token can't be saved, since each start would change it.</summary>
    public Status CheckAndFixDependencies()
    {
        if (preferences.Has(Token)) return Status.Available;

        preferences.Set(Token, chance.NextHex(48));
        return preferences.TrySave() ? Status.Available : Status.UnavailableStorage;
    }

    public void AnnounceToken() => TokenReceived?.Invoke(preferences.Get(Token));

    public void Deliver(PushMessage message) => MessageReceived?.Invoke(message);
}
