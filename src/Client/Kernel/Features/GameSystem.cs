using Gorvash.Engine;
using static Gorvash.Client.Kernel.GameFeature;

namespace Gorvash.Client.Kernel;

/// <summary>Starts, ticks and stops the game's features, each in a fixed order. A feature without a service is passed over.</summary>
sealed class GameSystem(Lazy<IEnumerable<IGameService>> services) : ITickable, IDisposable
{
    static readonly GameFeature[] TickOrder =
    [
        Quests, SeasonPass, Offers, UI, Multiplayer, Party, Onboarding, Dialogs, Chat, Friends, PartyInvitations, News,
    ];

    static readonly GameFeature[] StopOrder =
    [
        News, Tutorials, Dialogs, Offers, SeasonPass, Quests, ElementsDisplayer, Heroes, TokenEntities, Techniques, UI,
        PlayerResources, Skins, Select, EloRewards, CodexRewards, Stats, Relics, Enemies, FriendshipRewards, Party, Onboarding,
        DynamicAssets, Multiplayer, UIParticles, Chat, Friends, PartyInvitations,
    ];

    readonly List<IGameService> _started = [];
    IGameService[] _ticked = [];

    public bool IsInitialized { get; private set; }

    /// <summary>True after `StartGame` or `Resume`, and false after `Pause`. The services are ticked in any case.</summary>
    public bool IsPlaying { get; private set; }

    public void Initialize()
    {
        if (IsInitialized) return;

        var features = services.Value.ToLookup(service => service.Feature);
        _ticked = [.. TickOrder.SelectMany(feature => features[feature])];
        foreach (var service in Enum.GetValues<GameFeature>().SelectMany(feature => features[feature]))
        {
            service.Initialize();
            _started.Add(service);
        }
        IsInitialized = true;
    }

    public void StartGame() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    public void Resume() => IsPlaying = true;

    public void Tick(float deltaTime)
    {
        // Check `IsInitialized` before each service, since one of them may cause a restart.
        for (var index = 0; index < _ticked.Length && IsInitialized; index++) _ticked[index].Tick(deltaTime);
    }

    /// <summary>
    /// Stops all services, including those that a failed start has left running. If they were stopped later, they would delete the balances
    /// that the next sign-in has loaded.
    /// </summary>
    public void Dispose()
    {
        StopServices();
        IsInitialized = false;
    }

    void StopServices()
    {
        var features = _started.ToLookup(service => service.Feature);
        _started.Clear();
        foreach (var service in StopOrder.SelectMany(feature => features[feature].Reverse())) Stop(service);
    }

    /// <summary>Stops a service, and only logs an exception: the others must stop too, or the next start would start them twice.</summary>
    static void Stop(IGameService service)
    {
        try
        {
            service.Dispose();
        }
        catch (Exception error)
        {
            Log.Error($"{service.GetType().Name} failed to stop", error);
        }
    }
}

sealed class TaskInitializeGame() : TaskWith<GameSystem>(game => game.Initialize());

sealed class TaskDisposeGame() : TaskWith<GameSystem>(game => game.Dispose());

public sealed class TaskStartGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.StartGame();
        Complete();
    }
}

public sealed class TaskPauseGame : Task
{
    [Inject] readonly GameSystem _game = null!;

    protected override void DoStart()
    {
        _game.Pause();
        Complete();
    }
}
