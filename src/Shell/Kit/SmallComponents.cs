using System.Numerics;

namespace Gorvash.Shell;

/// <summary>Fills the label on its node from one table of texts, or from any.</summary>
sealed class TextLocalize(string key, string sheet = "") : Component
{
    [Inject] readonly Texts _texts = null!;

    /// <summary>Also to be called after a change of language.</summary>
    public void Localize() => Node.Get<Label>()?.Text = key == "" ? "" : sheet == "" ? _texts.Get(key) : _texts.In(sheet).Get(key);

    protected override void OnCreated() => Localize();
}

sealed class CopyToClipboard(Label label) : Component
{
    [Inject] readonly Clipboard _clipboard = null!;

    public void Copy() => _clipboard.Text = label.Text;
}

/// <summary>A drag across its node turns the target about its own upright axis, a degree for each unit.</summary>
sealed class RotateTargetByTouch(Node target) : Component, IDragHandler
{
    void IDragHandler.OnDrag(PointerEvent pointer) =>
        target.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-pointer.Delta.X));
}

sealed class SetupTargetFrameRate(int frameRate = 60) : Component
{
    protected override void OnCreated() => Tree.TargetFrameRate = frameRate;
}
