/*
 * Moves, scales and tints one place on the stage while its figures are switched. A newcomer is put
 * on its entry point by `SetOnEntryPoint`, and `Refresh` then walks it to its place and shows the
 * right figure. `Hide` walks it out and reports when that is done. All walking goes through
 * `_motion`, so a new walk replaces the old one.
 */
using System.Numerics;

namespace Gorvash.Shell;

/// <summary>One place on the stage. It holds every figure that there is, and shows one of them.</summary>
sealed class DialogCharacterWidget : Component
{
    const float Seconds = .2f, UnfocusedScale = .95f;

    static readonly Colour UnfocusColour = Colour.Rgb(0x8C84A8);

    [Assigned] internal CanvasGroup Group = null!;

    Sequence? _motion;

    public static Node Layout(Place place, Node[] figures)
    {
        var widget = new DialogCharacterWidget();
        return new Node("Character", place) { widget, new CanvasGroup().As(out widget.Group) }.Holding(figures);
    }

    public void SetOnEntryPoint(Vector2 point)
    {
        // A running walk would go on moving the node away from the entry point.
        _motion?.Kill();
        Node.Rect.Position = point;
        Group.Alpha = 0;
    }

    public void Refresh(DialogCharacterData character, Vector2 alignmentPoint)
    {
        var scale = character.Focus ? 1 : UnfocusedScale;
        // Flipping mirrors only x: a flipped figure without the focus gets (-0.95, 0.95, 0.95).
        var motion = Walk(alignmentPoint + character.Offset, alpha: 1)
            .Join(Node.TweenScale(new Vector3(character.Flipped ? -scale : scale, scale, scale), Seconds));
        foreach (var picture in Node.GetAllInChildren<Graphic>())
            motion.Join(picture.TweenColour(character.Focus ? Colour.White : UnfocusColour, Seconds));

        // The speaker becomes the last child of the stage and anyone else the first, so the order
        // of calls decides between several of a kind.
        Node.SiblingIndex = character.Focus ? Node.Parent!.Children.Count - 1 : 0;

        var figures = Node.GetAllInChildren<DialogCharacter>();
        var shown = figures.Find(figure => figure.Id == character.CharacterId);
        foreach (var figure in figures)
            if (figure != shown) figure.Hide();

        // For an unknown id, every figure is hidden by now, so the place stays empty.
        if (shown is null) Log.Error($"#Dialog# The stage has no figure for '{character.CharacterId}'.");
        else shown.Show(character.Expression, character.Focus);
    }

    public void Hide(Vector2 exitPoint, Action onComplete) => Walk(exitPoint, alpha: 0).OnComplete(onComplete);

    Sequence Walk(Vector2 to, float alpha)
    {
        _motion?.Kill();
        // The joined tweens run alongside the first, so moving, fading and whatever `Refresh` adds
        // all take the same 0.2 seconds.
        return _motion = Node.Sequence()
            .Append(Node.Tween(() => Node.Rect.Position, position => Node.Rect.Position = position, to, Seconds))
            .Join(Group.TweenFade(alpha, Seconds));
    }
}
