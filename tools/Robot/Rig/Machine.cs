using Autofac;
using Gorvash.Client;
using Gorvash.Engine.Sound;
using Gorvash.Menus;
using Gorvash.Shell;

namespace Gorvash.Robot;

/// <summary>One player's computer: a profile, and the game, while it runs.</summary>
sealed class Machine(World world, string name, Profile profile, int seed) : IDisposable
{
    readonly Random _chance = new(seed);
    readonly Host _host = new(world.Clock);
    BadDisk? _badDisk;
    GameClient? _client;
    HttpTransport? _transport;

    public World World => world;

    public string Name => name;

    /// <summary>How far this computer's clock is behind the true time.</summary>
    public TimeSpan ClockBehind
    {
        get => _host.ClockBehind;
        set => _host.ClockBehind = value;
    }

    /// <summary>Whether the whole computer is frozen, including its connections.</summary>
    public bool IsFrozen
    {
        get => _host.IsFrozen;
        set => _host.IsFrozen = value;
    }

    /// <summary>Whether the game hangs. The threads of its transport still run, so its connections stay open.</summary>
    public bool IsHung { get; set; }

    /// <summary>What keeps the game from writing to its disk, if anything does.</summary>
    public DiskTrouble DiskTrouble
    {
        get => _badDisk?.Trouble ?? DiskTrouble.None;
        set
        {
            _badDisk?.Dispose();
            _badDisk = value == DiskTrouble.None ? null : new BadDisk(profile, value);
        }
    }

    public bool IsOn => _client is not null;

    public bool IsSignedIn => _client is { Kernel.Tasks.BootCompleted: true };

    public GameClient Client => _client ?? throw new InvalidOperationException($"The game of {name} does not run.");

    public NodeTree Tree => Client.Tree;

    public bool HasCallsUnderway => _transport?.Underway > 0 || _client?.Resolve<IWebCallEngine>().HasCallsAhead == true;

    public Cable Cable => field ??= new(world.Clock, world.Quality, new Random(unchecked(seed + 1)), _host, world.Backstage.Host);

    public void Start()
    {
        using var log = CaptureLog();
        var server = new CoreServerSettings { Address = "http://server.robot/" };
        var setup = new ClientSetup(profile, server)
        {
            Screens = new GameScreens(),
            Install = builder =>
            {
                builder.RegisterInstance(world.Clock.On(_host));
                builder.RegisterInstance(new Random(_chance.Next()));
                if (world.Pictures is { } pictures) builder.RegisterInstance(pictures).ExternallyOwned();
                if (world.Sounds is { } sounds) builder.RegisterInstance(sounds);
                builder.RegisterInstance<HttpMessageHandler>(new BackendCable(world.Clock, Cable, world.Backstage));
                builder.RegisterInstance<IRelayTransport>(new RelayCable(world.Clock, Cable, world.Backstage));
            },
        };
        _client = new GameClient(world.Staging.IsShell ? ShellDemo.Adapt(setup) : world.Staging.Adapt(setup));
        _transport = _client.Resolve<HttpTransport>();
        world.Pictures ??= _client.Resolve<SpriteBook>();
        world.Sounds ??= _client.Resolve<SoundBook>();

        // As in the real window, an exception is logged and the rest of the game goes on.
        Tree.Strict = false;
        Tree.ScreenSize = world.ScreenSize;
        _client.Start();
    }

    public void Step(float seconds)
    {
        if (IsFrozen || IsHung) return;

        using var log = CaptureLog();
        _client?.Tree.Step(seconds);
    }

    /// <summary>Ends the game, as closing its window does.</summary>
    public void Quit()
    {
        using var log = CaptureLog();
        world.Photographer?.Forget(this);
        _client?.Dispose();
        _client = null;
        IsHung = false;
        _transport = null;
    }

    /// <summary>
    /// Ends the game as a power failure does. The profile stays as it is on the disk now, and what the game would save while closing is
    /// lost.
    /// </summary>
    public void Kill()
    {
        var trouble = DiskTrouble;
        DiskTrouble = DiskTrouble.None;
        Directory.CreateDirectory(profile.Folder);
        var files = Directory.GetFiles(profile.Folder, "*", SearchOption.AllDirectories).ToDictionary(path => path, File.ReadAllBytes);
        var wasCut = Cable.IsCut;
        Cable.IsCut = true;
        Quit();
        Cable.IsCut = wasCut;

        foreach (var path in Directory.GetFiles(profile.Folder, "*", SearchOption.AllDirectories)) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
        DiskTrouble = trouble;
    }

    public void Dispose() => Quit();

    public IDisposable CaptureLog() => Log.Capture(world.WatchdogOf(this).Hear, world.Findings.LogLevel);
}
