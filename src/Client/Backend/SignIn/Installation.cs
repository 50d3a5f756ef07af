using System.Diagnostics;
using System.Runtime.InteropServices;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Identifies this installation to the server. If `keyPath` is null, the key is kept only in the preferences.</summary>
public sealed class Installation(Preferences preferences, Random chance, string? keyPath = null)
{
    static readonly Setting<string> UserId = new("lpid", ""), Key = new(nameof(IDFV), "");

    static readonly TimeSpan LongestTurn = TimeSpan.FromSeconds(10);

    string? _key;

    /// <summary>The player who registered here; empty before that.</summary>
    public string LocalUserId
    {
        get => preferences.Get(UserId);
        set
        {
            preferences.Set(UserId, value);
            preferences.TrySave();
        }
    }

    /// <summary>
    /// The random key that the player's account belongs to: registering again with this key finds the same player. The key is saved before
    /// it is first used. It is stored in a file of its own and in the preferences, so that each copy can restore the other.
    /// </summary>
    public string IDFV => _key ??= LoadOrMakeKey();

    public static string Device => $"{Environment.MachineName} {Model}";

    /// <summary>The system and processor, such as "linux-x64". Also sent as the advertising id, which a desktop doesn't have.</summary>
    public static string Model => RuntimeInformation.RuntimeIdentifier;

    /// <summary>Makes the next sign-in a registration. The key stays, so a server that knows it returns the player that it had.</summary>
    public void ForgetPlayer() => LocalUserId = "";

    /// <summary>Replaces the key, by a new one if `key` is null. The old account can then be reached only with a copy of its key.</summary>
    public void ChangeKey(string? key)
    {
        using var turn = WaitForTurn();
        _key = Store(key ?? FreshKey(), new Preferences(keyPath));
    }

    string FreshKey() => chance.NextHex(48);

    string LoadOrMakeKey()
    {
        using var turn = WaitForTurn();
        var file = new Preferences(keyPath);
        var keeper = file.Has(Key) ? file : preferences;
        return Store(keeper.Has(Key) ? keeper.Get(Key) : FreshKey(), file);
    }

    string Store(string key, Preferences file)
    {
        file.Set(Key, key);
        file.Save();
        preferences.Set(Key, key);
        preferences.TrySave();
        return key;
    }

    /// <summary>
    /// Waits for the lock on the key file, and returns it. Returns null if there is no key file. Without the lock, two games that start
    /// together on a new profile would each create a key, and one of the two accounts would be lost.
    /// </summary>
    FileStream? WaitForTurn()
    {
        if (keyPath is null) return null;
        Directory.CreateDirectory(Path.GetDirectoryName(keyPath)!);
        for (var waited = Stopwatch.StartNew(); ; Thread.Sleep(5))
        {
            try
            {
                return new FileStream(keyPath + ".lock", FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (waited.Elapsed < LongestTurn && File.Exists(keyPath + ".lock"))
            {
                // Another game holds the lock, so try again.
            }
        }
    }
}
