using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// "+15": pops up, and floats away when it is hidden.
sealed class FreshNewSoulsWidget : PooledWidget<double>
{
    public const float MoveSeconds = .2f;

    [Assigned] internal Label SoulsAmountLabel = null!;

    float _hiddenAt;

    public bool HasLeft => TimeElapsed >= _hiddenAt + MoveSeconds;

    public void Hide() => _hiddenAt = MathF.Min(_hiddenAt, TimeElapsed);

    public override void RefreshData()
    {
        SoulsAmountLabel.SetWhole(Model, withPlus: true);
        TickInternal(0);
    }

    protected override void InitializeInternal() => _hiddenAt = float.PositiveInfinity;

    protected override void TickInternal(float deltaTime)
    {
        var gone = Ease.OutQuad.At((TimeElapsed - _hiddenAt) / MoveSeconds);
        Node.LocalScale = new Vector3(Ease.OutBack.At(TimeElapsed / MoveSeconds));
        Node.LocalPosition = Vector3.UnitX * 48 * gone;
        SoulsAmountLabel.Colour = (Model < 0 ? Theme.Coral : Theme.Souls).WithAlpha(1 - gone);
    }
}
