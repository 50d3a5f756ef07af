using System.Numerics;
using Gorvash.Engine.UI;

namespace Gorvash.Engine.Tests.UI;

/// <summary>A canvas without a window, and a simulated finger that presses things on it. Points are in pixels, and y points up.</summary>
sealed class Screen
{
    public static readonly TextStyle Style = new(new FontFamily("Dosis", "DejaVu Sans"), 30, 700);

    readonly DrawList _list = new();
    Vector2 _finger;

    public Screen(params Node[] content)
    {
        foreach (var node in content) Root.Add(node);
        Tree.Add(Root);
        Step();
    }

    public NodeTree Tree { get; } = new(install: Props.Install);
    public Node Root { get; } = new("Screen") { new Canvas() };

    public Node this[string name] => Root.FindDescendant(name)!;

    public void Step() => Tree.Step(1f / 60);

    public DrawList Draw()
    {
        Step();
        Tree.Service<UIStage>().Draw(_list);
        return _list;
    }

    public void MoveTo(Vector2 point)
    {
        _finger = point;
        Tree.Input.MovePointer(point with { Y = Tree.ScreenSize.Y - point.Y });
        Step();
    }

    public void Press(string name) => Press(this[name].Rect.InWindow.Centre);

    public void Press(Vector2 point)
    {
        MoveTo(point);
        Tree.Input.Press(Key.MouseLeft);
        Step();
    }

    public void Drag(float right, float up, int steps = 4)
    {
        for (var i = 0; i < steps; i++) MoveTo(_finger + new Vector2(right, up) / steps);
    }

    public void Release()
    {
        Tree.Input.Release(Key.MouseLeft);
        Step();
    }

    public void Tap(string name)
    {
        Press(name);
        Release();
    }

    public void Hit(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Tree.Input.Press(key);
            Tree.Input.Release(key);
            Step();
            Step();
        }
    }

    public void Type(string text)
    {
        Tree.Input.Type(text);
        Step();
    }
}
