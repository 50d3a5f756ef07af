using System.Diagnostics;
using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Repeats three things: feeding the input, stepping the tree and drawing. Owns the renderers.</summary>
public sealed class GameLoop(GameWindow window, NodeTree tree, IReadOnlyList<IRenderer> renderers) : IDisposable
{
    public const float SteadyStep = 1f / 60;

    /// <summary>Seconds that pass in the tree during `Shoot`.</summary>
    public const float ShotSeconds = PicturesPerShot * SteadyStep;

    /// <summary>Number of pictures drawn for a shot; the last is saved. Some things are drawn from what an earlier picture left.</summary>
    const int PicturesPerShot = 3;

    /// <summary>Pictures drawn before measuring. They take longer, since they send meshes, letters and shaders to the driver.</summary>
    const int WarmUpPictures = 10;

    /// <summary>Pictures per second. If the tree asks for fewer, its pictures are late on purpose and don't count for the detail.</summary>
    const int FullPace = 60;

    readonly Picture _picture = new();
    readonly DetailGovernor _governor = new() { ScreenRate = () => window.ScreenRate };

    /// <summary>Null leaves the choice to the loop, which lowers it when pictures take too long.</summary>
    public Detail? Detail { get; set; }

    /// <summary>Gives the tree access to clipboard, keyboard layout, browser and notices. Call it before anything uses them.</summary>
    public void ConnectDesktop()
    {
        tree.Service<Clipboard>().Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        tree.Input.Keyboard.Connect(new KeyboardLayout().LetterOf);
        tree.Service<UrlOpener>().HasBrowser = true;
        tree.Service<DesktopNotifier>().Connect();
    }

    /// <summary>Runs until the tree asks to quit, as it does when the player closes the window and `NodeTree.Closing` allows it.</summary>
    public void Run()
    {
        int? frameRate = null;
        for (var seconds = SteadyStep; !tree.QuitRequested;)
        {
            if (tree.TargetFrameRate != frameRate) window.KeepPace(frameRate = tree.TargetFrameRate);
            seconds = (window.IsMinimized ? PlayUnseen(seconds) : Play(seconds).PictureMs) / 1000;
            if (!window.CloseRequested) continue;

            // The tree may have opened a question instead, which the player has to see.
            tree.Close();
            if (window.IsMinimized && !tree.QuitRequested) Raylib.RestoreWindow();
        }
    }

    /// <summary>Steps the tree through a few pictures and writes the last one as a PNG.</summary>
    public void Shoot(string path)
    {
        Detail ??= Engine.Detail.Best;
        for (var i = 1; i <= PicturesPerShot; i++) Play(SteadyStep, i == PicturesPerShot ? path : null);
    }

    /// <summary>Writes a picture of the tree as it is, as a PNG. No time passes, and no mouse or keys are read.</summary>
    public void ShootStill(string path)
    {
        Detail ??= Engine.Detail.Best;
        for (var i = 1; i <= PicturesPerShot; i++)
        {
            Prepare(isShot: true);
            Draw(i == PicturesPerShot ? path : null);
        }
    }

    /// <summary>Steps without drawing.</summary>
    public void Skip(float seconds)
    {
        tree.ScreenSize = new(window.Width, window.Height);
        tree.Run(seconds, SteadyStep);
    }

    /// <summary>
    /// Draws pictures and returns what they cost.
    /// Each one moves the tree on by a sixtieth of a second, so that slow and fast machines do the same work.
    /// </summary>
    public Measures Measure(int pictures)
    {
        for (var i = 0; i < WarmUpPictures; i++) Play(SteadyStep);

        var costs = new List<PictureCost>(pictures);
        while (costs.Count < pictures && !tree.QuitRequested && !window.CloseRequested) costs.Add(Play(SteadyStep));
        return Measures.Of(costs, _picture);
    }

    public void Dispose()
    {
        foreach (var renderer in renderers.Reverse()) renderer.Dispose();
    }

    PictureCost Play(float seconds, string? shotPath = null)
    {
        var start = Stopwatch.GetTimestamp();
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();

        tree.ScreenSize = new(window.Width, window.Height);
        window.Feed(tree.Input);
        tree.Step(seconds);
        Prepare(isShot: shotPath is not null);
        var workMs = MillisecondsSince(start);
        Draw(shotPath);

        var pictureMs = MillisecondsSince(start);
        if (tree.TargetFrameRate is not < FullPace) _governor.Note(pictureMs, workMs);
        return new PictureCost(workMs, pictureMs, _picture.DrawCalls, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);
    }

    void Prepare(bool isShot)
    {
        _picture.IsShot = isShot;
        _picture.Width = (int)tree.ScreenSize.X;
        _picture.Height = (int)tree.ScreenSize.Y;
        _picture.Detail = Detail ?? _governor.Detail;
        _picture.DrawCalls = 0;
        for (var i = renderers.Count - 1; i >= 0; i--) renderers[i].Prepare(_picture);
    }

    void Draw(string? shotPath)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        for (var i = 0; i < renderers.Count; i++) renderers[i].Draw(_picture);
        if (shotPath is not null) window.Capture(shotPath);
        window.Present();
    }

    /// <summary>
    /// Steps the tree while the window is minimised, since others may be playing in the same match. Returns the milliseconds it took.
    /// Nothing is drawn, and the tree's `ScreenSize` stays the same.
    /// </summary>
    float PlayUnseen(float seconds)
    {
        var start = Stopwatch.GetTimestamp();
        window.Feed(tree.Input);
        tree.Step(seconds);
        Thread.Sleep(TimeSpan.FromSeconds(SteadyStep));
        Raylib.PollInputEvents();
        return MillisecondsSince(start);
    }

    static float MillisecondsSince(long start) => (float)Stopwatch.GetElapsedTime(start).TotalMilliseconds;
}
