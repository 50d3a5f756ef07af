using System.Diagnostics;
using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Input, a step of the tree, drawing; and again. It owns the renderers.</summary>
public sealed class GameLoop(GameWindow window, NodeTree tree, IReadOnlyList<IRenderer> renderers) : IDisposable
{
    public const float SteadyStep = 1f / 60;

    /// <summary>The time that passes in `Shoot`.</summary>
    public const float ShotSeconds = PicturesPerShot * SteadyStep;

    /// <summary>Some things are drawn from what an earlier picture left, so a shot is the last of a few.</summary>
    const int PicturesPerShot = 3;

    /// <summary>The first pictures send meshes, glyphs and shaders to the driver, which says nothing about the ones that follow.</summary>
    const int WarmUpPictures = 10;

    /// <summary>Whoever asks for fewer pictures a second has them late on purpose, which says nothing about the machine.</summary>
    const int FullPace = 60;

    readonly Picture _picture = new();
    readonly DetailGovernor _governor = new() { ScreenRate = () => window.ScreenRate };

    /// <summary>Null leaves the choice to the loop, which lowers it when pictures take too long.</summary>
    public Detail? Detail { get; set; }

    /// <summary>Hands the player's desktop to the tree. What starts in it may use that at once, so this comes first.</summary>
    public void ConnectDesktop()
    {
        tree.Service<Clipboard>().Connect(Raylib.GetClipboardText_, Raylib.SetClipboardText);
        tree.Input.Keyboard.Connect(new KeyboardLayout().LetterOf);
        tree.Service<UrlOpener>().HasBrowser = true;
        tree.Service<DesktopNotifier>().Connect();
    }

    /// <summary>Until the tree asks to quit, as it does when nobody minds that the window is closed.</summary>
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

    /// <summary>Writes the picture as a PNG.</summary>
    public void Shoot(string path)
    {
        Detail ??= Engine.Detail.Best;
        for (var i = 1; i <= PicturesPerShot; i++) Play(SteadyStep, i == PicturesPerShot ? path : null);
    }

    /// <summary>The tree as it stands: no time passes, and the window's mouse and keys stay out of it.</summary>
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

    /// <summary>Each picture stands for a sixtieth of a second, so that slow and fast machines do the same work.</summary>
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

    /// <summary>A minimised game goes on, since others may be playing with it, but draws nothing and keeps its size. Answers in milliseconds.</summary>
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
