using System.Runtime.InteropServices;
using Autofac;
using Gorvash.Engine;
using Gorvash.GameData;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;

namespace Gorvash.Game;

/// The game in its window: played, shot or measured.
static class Windowed
{
    public static void Run(Options options)
    {
        var sample = Samples.Named(options.Scene ?? "match");
        var (width, height) = options.Size;

        using var window = new GameWindow(new WindowOptions { Title = "Gorvash", Width = width, Height = height, Paced = options.Interactive });
        using var tree = new NodeTree(install: builder => builder.RegisterModule(new EngineModule(ContentFolder.Root, audible: options.Interactive)));
        using var loop = new GameLoop(window, tree, Renderers.For(tree)) { Detail = options.Detail };
        using var interrupted = QuitOn(PosixSignal.SIGINT, tree);
        using var terminated = QuitOn(PosixSignal.SIGTERM, tree);

        // A player would rather go on with one thing broken; a picture or a measure of a broken scene is worth nothing.
        tree.Strict = !options.Interactive;
        tree.ScreenSize = new(window.Width, window.Height);
        tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);

        if (options.Interactive) loop.Run();
        if (options.Frames is { } frames)
        {
            loop.Skip(options.After ?? sample.ShotAfter);
            Report(loop.Measure(frames), options.Json);
        }
        if (options.Shot is { } path) loop.Shoot(path, options.Frames is null ? options.After ?? sample.ShotAfter : 0);
    }

    static PosixSignalRegistration QuitOn(PosixSignal signal, NodeTree tree) => PosixSignalRegistration.Create(signal, context =>
    {
        // A second signal ends a program that hangs.
        context.Cancel = !tree.QuitRequested;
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
