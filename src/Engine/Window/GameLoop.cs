using System.Diagnostics;
using Raylib_cs;

namespace Gorvash.Engine;

/// Input, a step of the tree, drawing; and again. It owns the renderers.
public sealed class GameLoop(GameWindow window, NodeTree tree, IReadOnlyList<IRenderer> renderers) : IDisposable
{
    public const float SteadyStep = 1f / 60;

    /// The time that passes in `Shoot`.
    public const float ShotSeconds = PicturesPerShot * SteadyStep;

    /// Some things are drawn from what an earlier picture left, so a shot is the last of a few.
    const int PicturesPerShot = 3;

    /// The first pictures send meshes, glyphs and shaders to the driver, which says nothing about the ones that follow.
    const int WarmUpPictures = 10;

    /// Whoever asks for fewer pictures a second has them late on purpose, which says nothing about the machine.
    const int FullPace = 60;

    readonly Picture _picture = new();
    readonly DetailGovernor _governor = new() { ScreenRate = () => window.ScreenRate };

    /// Null leaves the choice to the loop, which lowers it when pictures take too long.
    public Detail? Detail { get; set; }

    /// Hands the player's desktop to the tree. What starts in it may use that at once, so this comes first.
    public void ConnectDesktop()
    {
        tree.Service<Clipboard>().Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        tree.Input.Keyboard.Connect(new KeyboardLayout().LetterOf);
        tree.Service<UrlOpener>().HasBrowser = true;
        tree.Service<DesktopNotifier>().Connect();
    }

    /// Until the tree asks to quit, as it does when nobody minds that the window is closed.
    public void Run()
    {
        int? frameRate = null;
        for (var seconds = SteadyStep; !tree.QuitRequested;)
        {
            if (tree.TargetFrameRate != frameRate) window.KeepPace(frameRate = tree.TargetFrameRate);
            seconds = (window.IsMinimized ? PlayUnseen(seconds) : Play(seconds).PictureMs) / 1000;
            if (!window.CloseRequested) continue;

            // A question has to be seen.
            tree.Close();
            if (window.IsMinimized && !tree.QuitRequested) Raylib.RestoreWindow();
        }
    }

    /// Writes the picture as a PNG.
    public void Shoot(string path)
    {
        Detail ??= Engine.Detail.Best;
        for (var i = 1; i <= PicturesPerShot; i++) Play(SteadyStep, i == PicturesPerShot ? path : null);
    }

    /// The tree as it stands: no time passes, and the window's mouse and keys stay out of it.
    public void ShootStill(string path)
    {
        Detail ??= Engine.Detail.Best;
        for (var i = 1; i <= PicturesPerShot; i++)
        {
            Prepare(isShot: true);
            Draw(i == PicturesPerShot ? path : null);
        }
    }

    /// Steps without drawing.
    public void Skip(float seconds)
    {
        tree.ScreenSize = new(window.Width, window.Height);
        tree.Run(seconds, SteadyStep);
    }

    /// Each picture stands for a sixtieth of a second, so that slow and fast machines do the same work.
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
        if (tree.TargetFrameRate is not < FullPace) _governor.Note(pictureMs);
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

    /// A minimised game goes on, since others may be playing with it, but draws nothing and keeps its size. Answers in milliseconds.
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
