using System.Runtime.InteropServices;
using Autofac;
using Autofac.Builder;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.MatchView;
using Gorvash.Menus;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;
using SkiaSharp;

namespace Gorvash.Game;

/// <summary>Runs the game or a single scene in a window, to be played, written to a picture, or measured.</summary>
static class Windowed
{
    /// <summary>Seed of a match in which all four heroes meet.</summary>
    const int SampleSeed = 42;

    public static void Run(Options options)
    {
        Model.BuildsAhead = true;

        if (options is { Interactive: true, Scene: null, Demo: null, Dev: false, WantsQuickMatch: false })
        {
            using var turn = options.Profile.TryTake();
            if (turn is null) SayThatItIsOpen(options);
            Play(options);
            return;
        }

        PrepareMatch();
        using var window = Open(options);
        do
        {
            if (options is { Dev: true, Scene: null } && !Demos.Names.Contains(options.Demo)) Develop(options, window);
            else if (options.Demo is not null) Demonstrate(options, window);
            else Show(options, window, options.Scene is { } scene ? Samples.Renew(scene) : Samples.Named("match"));
        }
        while (SceneRefresher.TakeChange());
    }

    /// <summary>Prepares the models and content of a match in the background, since most scenes show something of a match.</summary>
    static void PrepareMatch()
    {
        MatchLooks.Prepare();

        // A failure surfaces where the content is first used.
        Task.Run(() => QuickMatch.Content);
    }

    /// <summary>The whole game: it boots and signs in, and then enters the lobby.</summary>
    static void Play(Options options)
    {
        // Building the client takes as long as opening the window and doesn't need it, so the two run side by side.
        var screens = new GameScreens();
        var connecting = Task.Run(() => new Connection(options));
        var assembling = Task.Run(async () => new GameClient((await connecting).Setup with { Screens = screens, Audible = true }));
        Task.Run(() => Rehearse(screens.FirstScene));
        using var window = Open(options);
        using var connection = connecting.GetAwaiter().GetResult();
        using var client = assembling.GetAwaiter().GetResult();
        var music = client.Resolve<MusicService>();
        var watcher = new WindowWatcher(window, client.RestartManager, music, hasOwnServer: connection.Setup.StartServer is not null);
        client.Tree.Add(new Node("Window") { watcher, new MatchPreparation(client) });
        Run(options, window, client.Tree, client.Start, loop => loop.Run());

        // The server must end before the client. Otherwise the player would be penalised for leaving guests in a match that ends anyway.
        connection.Dispose();
    }

    /// <summary>
    /// Creates and drops a container for the first scene.
    /// The container is slow with each service that it sees for the first time, which would delay the scene's first picture.
    /// </summary>
    static void Rehearse(ISample scene)
    {
        var services = new ContainerBuilder();
        scene.Install(services);
        services.Build(ContainerBuildOptions.IgnoreStartableComponents).Dispose();
    }

    /// <summary>Shows in a window that the game is already running, since a player who started it from an icon sees no terminal.</summary>
    static void SayThatItIsOpen(Options options)
    {
        using (var window = Open(options)) Show(options, window, Samples.Named("already-open"));
        throw new ProfileInUseException(options.Profile);
    }

    static void Develop(Options options, GameWindow window)
    {
        using var start = new DevStart(options);
        RunSignedIn(options, window, start.Setup, isUp: client => client.Kernel.CurrentScene?.Id == GameClient.FirstSceneId);
    }

    static void Demonstrate(Options options, GameWindow window)
    {
        using var server = Demos.StartServer(options);
        RunSignedIn(options, window, Demos.Setup(options, server), isUp: Demos.IsUp);
    }

    static void RunSignedIn(Options options, GameWindow window, ClientSetup setup, Func<GameClient, bool> isUp)
    {
        const float SecondsToSettle = 2;

        using var client = new GameClient(setup);
        client.Tree.Add(new Node("Refresher") { new SceneRefresher() });
        Run(options, window, client.Tree, client.Start, loop =>
        {
            if (options.Interactive)
            {
                loop.Run();
                return;
            }

            // Sleeps between the steps, since the server needs real time to answer.
            for (; !isUp(client) && client.Trouble.CurrentValue is null; Thread.Sleep(5)) loop.Skip(GameLoop.SteadyStep);
            loop.Skip(options.After ?? SecondsToSettle);
            if (options.Frames is { } frames) Report(loop.Measure(frames), options.Json);
            if (options.Shot is { } path) loop.Shoot(path);
        });
    }

    /// <summary>Shows a single scene, without signing in.</summary>
    static void Show(Options options, GameWindow window, ISample sample)
    {
        // A measurement waits until the dry run is over, as it is in the game by the time that a player leaves the lobby.
        if (options.Frames is not null)
        {
            DryRun.Begin().Wait();
            DryRun.GiveMemoryBack().Wait();
        }
        else if (options is { Interactive: true, Scene: null }) DryRun.Begin();

        using var tree = Showroom.NewTree(audible: options.Interactive, MatchOptions(options));
        tree.Add(new Node("Refresher") { new SceneRefresher() });
        if (options is { Interactive: true, Scene: null }) tree.Add(new Node("Quit") { new QuitKey() });
        Run(options, window, tree, () => Load(sample, tree), loop =>
        {
            if (options.Interactive) loop.Run();
            else Record(options, sample, tree, loop);
        });
    }

    static void Load(ISample sample, NodeTree tree)
    {
        try
        {
            tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
        }
        catch (Exception error) when (SceneRefresher.IsOn)
        {
            // The next change may mend it.
            Log.Error($"The scene '{sample.Name}' can't be opened", error);
        }
    }

    static void Record(Options options, ISample sample, NodeTree tree, GameLoop loop)
    {
        const float LongestWait = 900;

        loop.Skip(options.After ?? sample.ShotAfter);
        if (options.Frames is { } frames) Report(loop.Measure(frames), options.Json);
        if (options.Shot is not { } path) return;

        while (options.After is null && tree.Clock.Time < LongestWait && !sample.IsGoodMoment(tree)) loop.Skip(GameLoop.SteadyStep);
        for (var picture = 1; picture <= options.Strip; picture++)
        {
            loop.Shoot(options.Strip == 1 ? path : Path.ChangeExtension(path, $"{picture:00}.png"));
            loop.Skip(options.Every - GameLoop.ShotSeconds);
        }
    }

    /// <summary>
    /// The settings of sample matches. The seed is fixed for a picture, a measurement and ./look; a player gets a new one each time.
    /// </summary>
    static Action<ContainerBuilder> MatchOptions(Options options) => builder => builder.RegisterInstance(new QuickMatchSettings
    {
        Hero = options.Hero,
        Seed = options.Seed ?? (options.Interactive && !SceneRefresher.IsOn ? Random.Shared.Next() : SampleSeed),
        Elo = options.Elo,
        LagMs = options.LagMs,
    });

    static GameWindow Open(Options options)
    {
        // The icon is painted meanwhile. This also loads the library for pictures, which needs no window.
        var icon = options.Interactive ? Task.Run(PaintIcon) : null;
        var (width, height) = options.Size;
        var window = new GameWindow(new WindowOptions { Title = "Gorvash", Width = width, Height = height, Paced = options.Interactive });
        if (icon is not null) window.SetIcon(icon.GetAwaiter().GetResult());
        return window;
    }

    static SKBitmap PaintIcon()
    {
        var icon = new SpriteBook(new ContentFiles(ContentFolder.Root)).Get("game_icon");
        return GameWindow.PaintIcon(icon.Size.X, icon.Paint);
    }

    static void Run(Options options, GameWindow window, NodeTree tree, Action start, Action<GameLoop> play)
    {
        using var loop = new GameLoop(window, tree, Renderers.For(tree)) { Detail = options.Detail };
        using var interrupted = QuitOn(PosixSignal.SIGINT, tree);
        using var terminated = QuitOn(PosixSignal.SIGTERM, tree);
        using var hungUp = QuitOn(PosixSignal.SIGHUP, tree);

        // For a player, the game goes on after an exception.
        // A picture or a measurement of a broken scene is worthless, so the program fails.
        tree.Strict = !options.Interactive;
        tree.ScreenSize = new(window.Width, window.Height);
        if (options.Interactive) loop.ConnectDesktop();
        start();
        tree.Main.Scope.Resolve<SpriteBook>().Prepare();
        play(loop);
    }

    static PosixSignalRegistration QuitOn(PosixSignal signal, NodeTree tree) => PosixSignalRegistration.Create(signal, context =>
    {
        // Only the first signal is handled here, so that a second one ends a program that hangs. But a closing terminal sends two at once.
        context.Cancel = !tree.QuitRequested || signal == PosixSignal.SIGHUP;
        tree.Quit();
    });

    static void Report(Measures measures, bool asJson) => Console.WriteLine(asJson
        ? JsonConvert.SerializeObject(measures, Formatting.Indented, new JsonSerializerSettings
        {
            ContractResolver = new CamelCasePropertyNamesContractResolver(),
            Converters = [new StringEnumConverter(new CamelCaseNamingStrategy())],
        })
        : $"""
            {measures.Frames} pictures at {measures.Size}, detail {measures.Detail}
            work, ms:        {measures.WorkMs}
            picture, ms:     {measures.PictureMs}
            draw calls:      {measures.DrawCalls}
            allocated bytes: {measures.AllocatedBytes}
            """);
}
