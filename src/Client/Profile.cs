using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using static System.Environment;

namespace Gorvash.Client;

/// <summary>The folder of one player on this machine: preferences, the key to the account, and settings.</summary>
public sealed record Profile(string Folder)
{
    public const string DefaultName = "default";

    static readonly JsonSerializer Strict = JsonSerializer.CreateDefault(new JsonSerializerSettings
    {
        MissingMemberHandling = MissingMemberHandling.Error,
        NullValueHandling = NullValueHandling.Ignore,
    });

    /// <summary>Where the game keeps all its files. The environment variable GORVASH_HOME moves it.</summary>
    public static string Home => GetEnvironmentVariable("GORVASH_HOME") is { Length: > 0 } home
        ? home
        : Path.Combine(GetFolderPath(SpecialFolder.LocalApplicationData, SpecialFolderOption.DoNotVerify), "Gorvash");

    public string PreferencesPath => Path.Combine(Folder, "preferences.json");

    public string KeyPath => Path.Combine(Folder, "key.json");

    public string AnalyticsPath => Path.Combine(Folder, "analytics.jsonl");

    public string BundlesFolder => Path.Combine(Folder, "bundles");

    public string SettingsPath => Path.Combine(Folder, "settings.json");

    /// <exception cref="FormatException">The name is too long, empty, or could lead out of the profiles' folder.</exception>
    public static Profile Named(string name) =>
        name.Length is > 0 and <= 40 && name.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_')
            ? new Profile(Path.Combine(Home, "profiles", name))
            : throw new FormatException($"'{name}' is not a name of up to 40 letters, digits, '-' and '_'.");

    public static Profile ForServer(string url)
    {
        var name = string.Concat(new Uri(url).Authority.Select(letter => char.IsAsciiLetterOrDigit(letter) ? letter : '-'));
        return new Profile(Path.Combine(Home, "profiles", "at-" + name));
    }

    /// <summary>Locks a folder until the result is disposed or the process ends. Returns null if another process has locked it.</summary>
    public static IDisposable? TryLock(string folder)
    {
        var path = Path.Combine(folder, "in-use.lock");
        try
        {
            Directory.CreateDirectory(folder);
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // If there is no lock file, the folder isn't writable, and there is nothing to protect. The sign-in reports that error.
            return File.Exists(path) ? null : Stream.Null;
        }
    }

    /// <summary>Locks this profile. Returns null if another game uses it, because two games can't be signed in as one player.</summary>
    public IDisposable? TryTake() => TryLock(Folder);

    /// <summary>Reads the settings file. What it leaves out has its default.</summary>
    /// <exception cref="InvalidDataException"/>
    public CoreServerSettings ReadSettings()
    {
        try
        {
            var text = SettingsText();

            // Older versions had the store's address here. It ships with the game now.
            text.Remove("storePage");

            var settings = text.ToObject<CoreServerSettings>(Strict)!;
            settings.Check();
            return settings;
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidDataException)
        {
            throw new InvalidDataException($"The settings in {SettingsPath} can't be used. {error.Message} Correct or delete the file.");
        }
    }

    /// <summary>Stores the server's address and its encrypted secret in the settings file. Leaves the other settings as they are.</summary>
    public void Remember(CoreServerSettings settings)
    {
        var text = SettingsText();
        text["server"] = settings.Address;
        text["serverHash"] = StringCipher.Encrypt(settings.ServerHash, settings.CipherPassword);
        Directory.CreateDirectory(Folder);
        var draft = SettingsPath + ".new";
        File.WriteAllText(draft, "");

        // Only the owner may read the file, since the default cipher password is public.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(draft, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        File.WriteAllText(draft, text.ToString());
        File.Move(draft, SettingsPath, overwrite: true);
    }

    JObject SettingsText() => File.Exists(SettingsPath) ? JObject.Parse(File.ReadAllText(SettingsPath)) : [];
}
