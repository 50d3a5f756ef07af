using Gorvash.Client;
using Gorvash.Debug;
using Gorvash.Menus;

namespace Gorvash.Game;

/// <summary>
/// A start with --dev. Its profiles and its server are apart from the players'. Processes on one machine share that server:
/// the first runs it, and each takes the first profile that is not in use.
/// </summary>
sealed class DevStart : IDisposable
{
    const int MostProfiles = 16;

    readonly CoreServerSettings _settings = new() { IsDevelopment = true };
    readonly IDisposable _profileLock;

    IDisposable? _serverLock;
    EmbeddedServer? _server;

    public DevStart(Options options)
    {
        (var profile, _profileLock) = TakeProfile(Path.GetFileName(options.Profile.Folder));

        var setup = new ClientSetup(profile, _settings)
        {
            StartServer = Address,
            Screens = new GameScreens(),
            Audible = options.Interactive,
        };
        Setup = options.Demo is null ? DebugTools.Adapt(setup) : DebugTools.AdaptForDebugMatch(setup);
    }

    public ClientSetup Setup { get; }

    static string Home => Path.Combine(Profile.Home, "dev");

    static string AddressPath => Path.Combine(Home, "server.address");

    public void Dispose()
    {
        if (_server is not null) File.Delete(AddressPath);
        _server?.Dispose();
        _serverLock?.Dispose();
        _profileLock.Dispose();
    }

    static (Profile, IDisposable) TakeProfile(string name)
    {
        for (var number = 1; number <= MostProfiles; number++)
        {
            var profile = new Profile(Path.Combine(Home, "profiles", number == 1 ? name : $"{name}-{number}"));
            if (profile.TryTake() is { } taken) return (profile, taken);
        }

        throw new IOException($"All {MostProfiles} profiles '{name}' in {Home} are in use. Close a game, or name another with --profile.");
    }

    /// <summary>
    /// Returns the address of the shared server, and starts the server if no other process runs it.
    /// Called at every boot, so that a restart takes the server over from a process that has ended.
    /// </summary>
    async Task<string> Address()
    {
        while ((_serverLock ??= Profile.TryLock(Home)) is null)
        {
            if (File.Exists(AddressPath)) return await File.ReadAllTextAsync(AddressPath);
            await Task.Delay(100);
        }

        // A process that was killed has left its address behind.
        if (_server is null) File.Delete(AddressPath);
        _server ??= new EmbeddedServer(Path.Combine(Home, "server.db"), _settings.ServerHash);

        var address = await _server.Address();
        await File.WriteAllTextAsync(AddressPath + ".new", address);
        File.Move(AddressPath + ".new", AddressPath, overwrite: true);
        return address;
    }
}
