using System.Diagnostics;
using System.Runtime.InteropServices;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Who this copy of the game is to the server. Without a path for its key file, the key lives in memory.</summary>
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
    /// The random key that the account is bound to: with it, registering again finds the same player. It is on the disk before
    /// anybody is told of it, in a file of its own and among the preferences, so that either can restore the other.
    /// </summary>
    public string IDFV => _key ??= LoadOrMakeKey();

    public static string Device => $"{Environment.MachineName} {Model}";

    /// <summary>Also stands in for the advertising id, which a desktop doesn't have.</summary>
    public static string Model => RuntimeInformation.RuntimeIdentifier;

    /// <summary>The next sign-in registers. The key stays, so a server that has a player for it gives that one back, whenever the player returns there.</summary>
    public void ForgetPlayer() => LocalUserId = "";

    /// <summary>Without a key, a fresh one is made. The former key's account is out of reach from here on, unless the caller has kept that key.</summary>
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

    /// <summary>Two games that start together on a new profile must not make a key each: the account of one of them would be lost.</summary>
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
                // The other game holds it.
            }
        }
    }
}
