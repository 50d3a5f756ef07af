using System.Security.Cryptography;
using System.Text;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Where the backend is and how to talk to it. Members with `[JsonProperty]` can be set in a profile's settings.json.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class CoreServerSettings
{
    public enum eSelectedServer { local, development, production, localhost }

    public const string DefaultCipherPassword = "h0ll0wV3ss3lL4nt3rn7";

    [JsonProperty("avoidSocialLinking")] bool _avoidSocialLinking = false;
    string _files = "";
    string? _secret;

    /// <summary>The backends to choose from if `Address` isn't set. An empty address means the server inside the game.</summary>
    [JsonProperty("servers")]
    public Dictionary<eSelectedServer, string> ServerList { get; } = new()
    {
        [eSelectedServer.local] = "",
        [eSelectedServer.development] = "",
        [eSelectedServer.production] = "",
        [eSelectedServer.localhost] = "http://127.0.0.1:8470/",
    };

    [JsonProperty("selectedServer")] public eSelectedServer SelectedServer { get; set; }

    [JsonProperty("productionServer")] public eSelectedServer ProductionServer { get; set; }

    /// <summary>
    /// True for a developer's profile. It uses `SelectedServer`, may skip the platform's sign-in, and gets reminders within minutes.
    /// </summary>
    [JsonProperty("development")] public bool IsDevelopment { get; set; }

    public bool AvoidSocialLinking => IsDevelopment && _avoidSocialLinking;

    /// <summary>The backend's base address. Empty means the server inside the game, whose address is set here once it runs.</summary>
    [JsonProperty("server")]
    public string Address
    {
        get => field == "" ? WithSlash(ServerList[IsDevelopment ? SelectedServer : ProductionServer]) : field;
        set => field = WithSlash(value);
    } = "";

    /// <summary>The server is inside this game, and nobody else can reach it.</summary>
    [JsonIgnore] public bool IsForOneOnly { get; set; }

    /// <summary>Base address for downloading game-data documents and bundles. By default, the folder `files/` at the backend.</summary>
    [JsonProperty("files")]
    public string S3URL { get => _files == "" ? Address + "files/" : _files; set => _files = WithSlash(value); }

    [JsonProperty("entryPoint")] public string EntryPoint { get; set; } = "index";

    /// <summary>The signing secret, encrypted by `StringCipher`. Empty means the default secret of the server inside the game.</summary>
    [JsonProperty("serverHash")] public string EncipheredSecret { get; set; } = "";

    [JsonProperty("cipherPassword")] public string CipherPassword { get; set; } = DefaultCipherPassword;

    /// <summary>How long one try of a call may take.</summary>
    [JsonProperty("timeoutSeconds")] public float TimeoutSeconds { get; set; } = 6;

    /// <summary>Address of a service that replies with a "geoplugin_countryCode". If empty, the country is taken from the locale.</summary>
    [JsonProperty("geoIp")] public string GeoIpUrl { get; set; } = "";

    /// <summary>Id of a platform account for testing links: the platform's sign-in returns it. If empty, that sign-in fails.</summary>
    [JsonProperty("platformAccount")] public string ForcedSocialUserId { get; set; } = "";

    /// <summary>Id of the current session, which is sent with each call. Empty before the login.</summary>
    public string Session { get; set; } = "";

    public string ServerURL => $"{Address}{EntryPoint}.php/";

    /// <summary>The signing secret in the clear.</summary>
    public string ServerHash
    {
        get => _secret ??= EncipheredSecret == "" ? Protocol.DefaultSecret : StringCipher.Decrypt(EncipheredSecret, CipherPassword);
        set => _secret = value;
    }

    /// <summary>The next use deciphers the secret again.</summary>
    public void ClearDecryptedData() => _secret = null;

    /// <summary>Throws if a setting is unusable, so that the start fails and not every call.</summary>
    public void Check()
    {
        if (TimeoutSeconds is not (> 0 and <= 600)) throw new FormatException("timeoutSeconds must be above 0 and at most 600.");
        if (!Enum.IsDefined(SelectedServer) || !Enum.IsDefined(ProductionServer)) throw new FormatException("There is no such server.");
        foreach (var address in (string[])[Address, _files, GeoIpUrl])
            if (address != "") CheckAddress(address);
        _ = ServerHash;
    }

    /// <summary>Returns the address if it is a complete http or https one, and throws otherwise.</summary>
    /// <exception cref="FormatException"/>
    public static string CheckAddress(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https"
            ? address
            : throw new FormatException($"'{address}' is not an address like http://127.0.0.1:8470/.");

    static string WithSlash(string address) => address == "" || address.EndsWith('/') ? address : address + "/";
}

/// <summary>AES-GCM under a password. The text form is Base64 of salt, nonce, tag and cipher text.</summary>
static class StringCipher
{
    const int Salt = 16, Nonce = 12, Tag = 16, Header = Salt + Nonce + Tag;

    public static string Encrypt(string text, string password)
    {
        var plain = Encoding.UTF8.GetBytes(text);

        // Not from the game's own random numbers, which can have a seed: a nonce must never be used twice with the same password.
#pragma warning disable RS0030
        Span<byte> packet = RandomNumberGenerator.GetBytes(Header + plain.Length);
#pragma warning restore RS0030
        using var cipher = Cipher(password, packet[..Salt]);
        cipher.Encrypt(packet.Slice(Salt, Nonce), plain, packet[Header..], packet.Slice(Salt + Nonce, Tag));
        return Convert.ToBase64String(packet);
    }

    /// <exception cref="InvalidDataException">The text is damaged, or was enciphered under another password.</exception>
    public static string Decrypt(string enciphered, string password)
    {
        try
        {
            Span<byte> packet = Convert.FromBase64String(enciphered);
            var plain = new byte[packet[Header..].Length];
            using var cipher = Cipher(password, packet[..Salt]);
            cipher.Decrypt(packet.Slice(Salt, Nonce), packet[Header..], packet.Slice(Salt + Nonce, Tag), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or CryptographicException)
        {
            throw new InvalidDataException("The stored secret can't be deciphered with this password. Store it again.", error);
        }
    }

    static AesGcm Cipher(string password, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(password, salt, 100_000, HashAlgorithmName.SHA256, 32), Tag);
}
