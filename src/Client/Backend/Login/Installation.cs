using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// Who this copy of the game is to the server. Without a path for its key file, the key lives in memory.
public sealed class Installation(Preferences preferences, string? keyPath = null)
{
    public const string UserIdKey = "lpid";

    /// The player who registered here; empty before that.
    public string LocalUserId
    {
        get => preferences.GetString(UserIdKey);
        set
        {
            preferences.SetString(UserIdKey, value);
            preferences.TrySave();
        }
    }

    /// The random key that the account is bound to. It is on the disk before anybody is told of it, and in a file of its own that is
    /// written once: with it, registering again finds the same player, whatever has become of the preferences.
    public string IDFV => field ??= LoadOrMakeKey();

    public static string Device => $"{Environment.MachineName} {Model}";

    /// Also stands in for the advertising id, which a desktop doesn't have.
    public static string Model => RuntimeInformation.RuntimeIdentifier;

    string LoadOrMakeKey()
    {
        var file = new Preferences(keyPath);
        if (!file.Has(nameof(IDFV))) file.SetString(nameof(IDFV), RandomNumberGenerator.GetHexString(48, lowercase: true));
        file.Save();
        return file.GetString(nameof(IDFV));
    }
}
