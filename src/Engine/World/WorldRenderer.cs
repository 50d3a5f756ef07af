using Gorvash.Engine.UI;
using Raylib_cs;

namespace Gorvash.Engine.World;

/// Draws the world into the window, and each studio that was asked for into its picture. Preparing needs no window.
public sealed class WorldRenderer(NodeTree tree) : IRenderer
{
    /// One camera's picture, and what it is drawn on.
    sealed class View
    {
        public readonly Sketch Sketch = new();
        public Camera? Camera;
        public GlTarget? Canvas, Result;
    }

    readonly IReadOnlyList<Visual> visuals = tree.Running<Visual>();
    readonly IReadOnlyList<Studio> studios = tree.Running<Studio>();
    readonly Dictionary<Studio, View> studioViews = [];
    readonly View window = new();
    Painter? painter;

    /// How many lots of copies the window's picture holds. Each takes two calls.
    public int Batches => window.Sketch.Solids.Count;

    internal Sketch Sketch => window.Sketch;

    public void Prepare(Picture picture)
    {
        var quality = Quality.Of(picture);
        if (tree.Service<UIStage>().HidesWorld) window.Camera = null;
        else Gather(window, null, picture.Width / (float)Math.Max(picture.Height, 1), quality);
        for (int i = 0; i < studios.Count; i++)
        {
            var studio = studios[i];
            if (!studioViews.TryGetValue(studio, out var view)) studioViews[studio] = view = new View();
            view.Camera = null;
            if (!studio.TakeOrder()) continue;

            float aspect = studio.Width / (float)studio.Height;
            Gather(view, studio, aspect, studio.Still || quality.Seams ? Quality.Portrait : Quality.High);
        }
    }

    public void Draw(Picture picture)
    {
        if (window.Camera is null && studioViews.Count == 0) return;

        Rlgl.DrawRenderBatchActive();
        uint screen = Rlgl.GetActiveFramebuffer();
        painter ??= new Painter();
        foreach (var (studio, view) in studioViews) picture.DrawCalls += DrawStudio(painter, studio, view);

        if (window.Camera is not null)
            picture.DrawCalls += painter.Paint(window.Sketch, window.Camera, picture.Width, picture.Height, ref window.Canvas);
        Rlgl.EnableFramebuffer(screen);
        Rlgl.Viewport(0, 0, picture.Width, picture.Height);
        if (window.Camera is not null) picture.DrawCalls += painter.Develop(window.Canvas!, window.Sketch.Quality, window.Camera);
        Gl.Tidy();
    }

    public void Dispose()
    {
        foreach (var studio in studioViews.Keys) studio.Texture = 0;
        foreach (var view in studioViews.Values.Append(window)) Release(view);
        studioViews.Clear();
        painter?.Dispose();
        painter = null;
    }

    void Gather(View view, Studio? studio, float aspect, Quality quality)
    {
        view.Camera = Camera.Of(tree, studio);
        if (view.Camera is null) return;

        view.Sketch.Begin(view.Camera.LensFor(aspect), quality, tree.Clock.Time);
        for (int i = 0; i < visuals.Count; i++)
            if (visuals[i].Studio == studio) visuals[i].Draw(view.Sketch);
    }

    int DrawStudio(Painter painter, Studio studio, View view)
    {
        if (!studio.IsRunning)
        {
            Release(view);
            studio.Texture = 0;
            studioViews.Remove(studio);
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
