using Raylib_cs;

namespace Gorvash.Engine.World;

/// <summary>Draws the world into the window, and each requested studio into its texture. `Prepare` works without a window.</summary>
public sealed class WorldRenderer(NodeTree tree) : IRenderer
{
    /// <summary>What one camera shows, and the render targets for it.</summary>
    sealed class View
    {
        public Sketch Sketch { get; init; } = new();
        public Camera? Camera;
        public GlTarget? Canvas, Result;
    }

    readonly IReadOnlyList<Visual> _visuals = tree.Running<Visual>();
    readonly IReadOnlyList<Studio> _studios = tree.Running<Studio>();
    readonly IReadOnlyList<Ground> _grounds = tree.Running<Ground>();
    readonly Dictionary<Studio, View> _studioViews = [];
    readonly ShaderGlobals _globals = tree.Service<ShaderGlobals>();
    readonly View _window = new() { Sketch = new() { Clearings = tree.Running<Clearing>() } };
    Painter? _painter;

    /// <summary>
    /// The sheet of motifs, painted in the background so that it is ready for the first picture of the world. Null once the painter has it.
    /// </summary>
    Task<byte[]>? _motifs = Task.Run(MotifSheet.Paint);

    /// <summary>Number of batches of model copies in the window's picture. Each takes up to two draw calls.</summary>
    public int Batches => _window.Sketch.Solids.Count;

    internal Sketch Sketch => _window.Sketch;

    public void Prepare(Picture picture)
    {
        var quality = Quality.Of(picture);
        _window.Sketch.Mask = _globals.HasMask ? _globals : null;
        if (picture.IsCovered) _window.Camera = null;
        else Gather(_window, null, picture.Width / (float)Math.Max(picture.Height, 1), quality);
        for (int i = 0; i < _studios.Count; i++)
        {
            var studio = _studios[i];
            if (!_studioViews.TryGetValue(studio, out var view)) _studioViews[studio] = view = new View();
            view.Camera = null;
            if (!studio.TakeOrder()) continue;

            float aspect = studio.Width / (float)studio.Height;
            Gather(view, studio, aspect, studio.Still || quality.Seams ? Quality.Portrait : Quality.High);
        }
    }

    public void Draw(Picture picture)
    {
        var coming = picture.IsCovered && _grounds.Count > 0 ? _grounds[0].Plan : null;
        if (_window.Camera is null && _studioViews.Count == 0 && coming is null) return;

        Rlgl.DrawRenderBatchActive();
        uint screen = Rlgl.GetActiveFramebuffer();
        if (_painter is null)
        {
            _painter = new Painter(_motifs!.GetAwaiter().GetResult());
            _motifs = null;
        }
        if (coming is not null) _painter.Floors.BakeAhead(coming, Quality.Of(picture), picture.Height);
        foreach (var (studio, view) in _studioViews) picture.DrawCalls += DrawStudio(_painter, studio, view);

        if (_window.Camera is not null)
            picture.DrawCalls += _painter.Paint(_window.Sketch, _window.Camera, picture.Width, picture.Height, ref _window.Canvas);
        if (_window.Camera?.Effect is not null)
        {
            GlTarget.Fit(ref _window.Result, picture.Width, picture.Height).Bind();
            picture.DrawCalls += _painter.Develop(_window.Canvas!, _window.Sketch.Quality, _window.Camera);
        }
        Rlgl.EnableFramebuffer(screen);
        Rlgl.Viewport(0, 0, picture.Width, picture.Height);
        if (_window.Camera?.Effect is { } effect) picture.DrawCalls += _painter.Apply(effect, _window.Result!, _globals);
        else if (_window.Camera is not null) picture.DrawCalls += _painter.Develop(_window.Canvas!, _window.Sketch.Quality, _window.Camera);
        Gl.Tidy();
    }

    public void Dispose()
    {
        foreach (var studio in _studioViews.Keys) studio.Texture = 0;
        foreach (var view in _studioViews.Values.Append(_window)) Release(view);
        _studioViews.Clear();
        _painter?.Dispose();
        _painter = null;
    }

    void Gather(View view, Studio? studio, float aspect, Quality quality)
    {
        view.Camera = Camera.Of(tree, studio);
        if (view.Camera is null) return;

        view.Sketch.Begin(view.Camera.LensFor(aspect), quality, tree.Clock.Time);
        for (int i = 0; i < _visuals.Count; i++)
            if (_visuals[i].Studio == studio) _visuals[i].Draw(view.Sketch);
    }

    int DrawStudio(Painter painter, Studio studio, View view)
    {
        if (!studio.IsRunning)
        {
            Release(view);
            studio.Texture = 0;
            _studioViews.Remove(studio);
            return 0;
        }
        if (view.Camera is null) return 0;

        int calls = painter.Paint(view.Sketch, view.Camera, studio.Width, studio.Height, ref view.Canvas);
        var result = GlTarget.Fit(ref view.Result, studio.Width, studio.Height);
        result.Bind();
        studio.Texture = result.Colours;
        return calls + painter.Develop(view.Canvas!, view.Sketch.Quality, view.Camera);
    }

    static void Release(View view)
    {
        view.Canvas?.Dispose();
        view.Result?.Dispose();
        view.Canvas = view.Result = null;
    }
}
