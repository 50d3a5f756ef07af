using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.UI;

/// <summary>
/// The UI of a tree. At the end of each step it lays out all canvases and lists their parts from back to front.
/// Drawing, and the pointer events of the next step, use that list.
/// </summary>
public sealed class UIStage : TreeService
{
    readonly List<IKeyHandler> _keyHandlers = [];
    readonly HashSet<Key> _takenKeys = [];
    readonly List<Shown> _shown = [];
    readonly List<Canvas> _roots = [];
    readonly List<Node> _laidOut = [];
    int _curtain = -1;

    internal PointerEvents Pointer => field ??= new PointerEvents(this);

    public FilteredInputModule Filter { get; } = new();

    /// <summary>The field that the player types into, or null. While there is one, key handlers receive no keys.</summary>
    public InputField? Focus
    {
        get;
        internal set
        {
            field = value;
            Tree.Input.IsWriting = value is not null;
        }
    }

    /// <summary>Whether a curtain is drawn, so that there is no point in drawing the world.</summary>
    public bool HidesWorld => _curtain >= 0;

    internal int NextSeniority { get; set; }

    internal ReadOnlySpan<Shown> InFrontOfCurtain => CollectionsMarshal.AsSpan(_shown)[(_curtain + 1)..];

    public override void BeforeUpdate()
    {
        Pointer.Dispatch(Tree.Input);
        if (Tree.Input.WasPressed(Key.Escape)) Escape();

        // Copied, because a handler may enable or disable others.
        _takenKeys.Clear();
        _keyHandlers.Clear();
        _keyHandlers.AddRange(Tree.Running<IKeyHandler>());
        foreach (var handler in _keyHandlers)
        {
            if (handler is not Component { IsRunning: true, Node: var node }) continue;
            handler.OnKeys(Focus is null && Filter.Lets(node) ? Tree.Input : InputState.TakenAway);
        }
    }

    public override void AfterLateUpdate()
    {
        var labels = Tree.Running<WorldLabel>();
        for (var i = 0; i < labels.Count; i++) labels[i].RefreshPosition();

        FindRoots();
        _shown.Clear();
        foreach (var root in _roots)
        {
            Layouts.Rebuild(root.Node, _laidOut);
            var parent = root.Node.Parent!.Rect;
            var window = new Box(Vector2.Zero, Tree.ScreenSize);
            Note(root.Node, new Shown { Area = parent.Area, ToWindow = parent.ToWindow, Clip = window, Alpha = 1 });
        }

        CollectionsMarshal.AsSpan(_shown).Sort();
        _curtain = _shown.FindLastIndex(static shown => shown is { Part: Curtain { IsRunning: true }, Alpha: >= 1 });
    }

    internal void Draw(DrawList list)
    {
        list.Begin(Scaler.ScaleFor(Tree.ScreenSize));
        foreach (ref readonly var shown in InFrontOfCurtain)
        {
            if (shown.Part is not Graphic { IsRunning: true } graphic || shown.Alpha * graphic.Colour.A < .002f) continue;
            if (shown.Area.Grown(new Vector2(graphic.Reach)).Transformed(shown.ToWindow).Intersect(shown.Clip).IsEmpty) continue;
            list.BeginGraphic(shown.ToWindow, shown.Clip, shown.Alpha, graphic.Material);
            graphic.Draw(list, shown.Area);
        }
    }

    /// <summary>Returns the frontmost node that the pointer hits at a window pixel, or null. It needn't react at the moment.</summary>
    public Node? TargetAt(Vector2 pixel)
    {
        var all = CollectionsMarshal.AsSpan(_shown);
        for (var i = all.Length - 1; i >= 0; i--)
        {
            ref readonly var shown = ref all[i];
            if (shown.Part is not IPointerTarget || !shown.Part.IsRunning || shown.LetsThrough || !shown.Clip.Contains(pixel)) continue;
            if (Matrix3x2.Invert(shown.ToWindow, out var back) && shown.Area.Contains(Vector2.Transform(pixel, back)))
                return shown.Part.Node;
        }

        return null;
    }

    /// <summary>Claims a key press, so that only one control reacts to it. Returns false if another one has claimed it.</summary>
    internal bool TakeKey(Key key) => _takenKeys.Add(key);

    /// <summary>Lets Escape cancel an action in progress, or leave a field that passes the key on, before anything else gets it.</summary>
    void Escape()
    {
        if (Focus is null && EndsSomething()) Tree.Input.Swallow(Key.Escape);
        else if (Focus is { } field && field.PassesEscape?.Invoke(field.Text) == true) field.StopEditing();
    }

    bool EndsSomething()
    {
        foreach (var handler in Tree.Running<IEscapeHandler>())
            if (handler is Component { Node: var node } && Filter.Lets(node) && handler.OnEscape()) return true;
        return false;
    }

    void FindRoots()
    {
        _roots.Clear();
        var canvases = Tree.Running<Canvas>();
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].Node.Parent is { } parent && parent.GetInParents<Canvas>() is null) _roots.Add(canvases[i]);
        _roots.Sort(static (a, b) => a.Seniority - b.Seniority);
    }

    void Note(Node node, Shown state)
    {
        (state.ToWindow, state.Area) = (node.Rect.ToParent(state.Area) * state.ToWindow, node.Rect.AreaIn(state.Area));
        var parts = node.ComponentsToWalk;
        var clips = false;
        foreach (var part in parts)
        {
            switch (part)
            {
                case Canvas { Enabled: false }: return;
                case Canvas canvas: state.Depth = (canvas.Layer, canvas.Order); break;
                case CanvasGroup { Enabled: true } group: state.Apply(group); break;
                case Clipping { Enabled: true }: clips = true; break;
            }
        }

        foreach (var part in parts)
            if (part is Graphic or IPointerTarget) _shown.Add(state with { Part = part, Index = _shown.Count });

        if (clips) state.Clip = state.Clip.Intersect(state.Area.Transformed(state.ToWindow));
        foreach (var child in node.ChildrenToWalk)
            if (child.Active) Note(child, state);
    }

    internal struct Shown : IComparable<Shown>
    {
        public Component Part;
        public (int Layer, int Order) Depth;
        public int Index;
        public Matrix3x2 ToWindow;
        public Box Area, Clip;
        public float Alpha;
        public bool LetsThrough;

        public readonly Box InWindow => Area.Transformed(ToWindow);

        public void Apply(CanvasGroup group)
        {
            if (group.IgnoresParents) (Alpha, LetsThrough) = (1, false);
            Alpha *= group.Alpha;
            LetsThrough |= !group.BlocksPointer;
        }

        public readonly int CompareTo(Shown other) => Depth == other.Depth ? Index - other.Index : Depth.CompareTo(other.Depth);
    }
}
