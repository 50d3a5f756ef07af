using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>A foe on a screen, in a square picture that it fills whatever its size.</summary>
public sealed class FoePortrait : Component
{
    const float Pitch = 14, Distance = 14, Turn = 18;

    readonly Studio _studio = new();
    readonly Camera _camera = new() { Background = Colour.Clear, Near = 8, Far = 30 };
    FoeToy? _foe;
    Node? _toy;

    FoePortrait(bool isAlive) => _studio.Still = !isAlive;

    /// <summary>
    /// Creates a portrait. If `isAlive` is false, the foe doesn't move and is drawn only once, so a screen can have many.
    /// </summary>
    public static Node Create(Place place, bool isAlive)
    {
        var portrait = new FoePortrait(isAlive);
        var stage = new Node("Studio") { HasOwnSpace = true };
        stage.Add(portrait._studio);
        stage.Add(new Node("Camera") { portrait._camera });
        return new Node("FoePortrait", place) { portrait, new LiveImage(portrait._studio), stage };
    }

    /// <summary>Shows the foe that has this icon. If no toy has the name, the picture stays empty.</summary>
    public void Show(string name)
    {
        var foe = FoeToy.Find(name);
        if (foe == _foe) return;

        _toy?.Destroy();
        _toy = null;
        _foe = foe;
        _studio.Redraw();
        if (foe is null) return;

        foe.Model.Prepare(Fineness.Fine);
        _toy = _studio.Node.Add(_studio.Still ? new Node(name) { new ModelRenderer(foe.Model) } : foe.Create());
        _toy.Yaw = 180 + Turn;
        Frame(foe);
    }

    void Frame(FoeToy foe)
    {
        var height = foe.Height + (_studio.Still ? 0 : foe.Gait.Hover);
        var span = 1.35f * MathF.Max(height, foe.Breadth ?? 2.3f * foe.Radius);
        _camera.FieldOfView = 2 * MathF.Atan(span / 2 / Distance) / Sums.Degree;
        _camera.Ink = _studio.Still ? 8 : 4;
        _camera.Aim(new Vector3(0, height / 2, 0), Pitch, Distance);
    }
}
