using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

sealed record PushMessage(string From, IReadOnlyDictionary<string, string> Data);

/// <summary>Stands where a push service would: the profile's token is a random one, and messages come only from whoever calls `Deliver`.</summary>
sealed class PushMessaging(Preferences preferences, Random chance)
{
    public enum Status { Available, UnavailableStorage }

    static readonly Setting<string> Token = new("push_token", "");

    public event Action<string>? TokenReceived;

    public event Action<PushMessage>? MessageReceived;

    /// <summary>A token that can't be kept would be another one at every start.</summary>
    public Status CheckAndFixDependencies()
    {
        if (preferences.Has(Token)) return Status.Available;

        preferences.Set(Token, chance.NextHex(48));
        return preferences.TrySave() ? Status.Available : Status.UnavailableStorage;
    }

    public void AnnounceToken() => TokenReceived?.Invoke(preferences.Get(Token));

    public void Deliver(PushMessage message) => MessageReceived?.Invoke(message);
}
