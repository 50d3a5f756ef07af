using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public sealed class SoulsCounterWidget : BaseWidget
{
    const float CountSeconds = .15f;

    [Assigned] internal Label SoulsAmountLabel = null!;
    [Assigned] internal Node Icon = null!;
    [Assigned] internal FreshNewSoulsPool FreshNewSoulsPool = null!;

    Tween? _count;

    /// <summary>The number of souls that the counter shows, or is counting towards.</summary>
    public double SoulsAmount { get; private set; }

    public void RefreshAnimated(double total)
    {
        if (total == SoulsAmount) return;
        _count?.Kill();
        _count = SoulsAmountLabel.DOSouls(SoulsAmount, total, CountSeconds);
        if (total > SoulsAmount) Icon.Punch(.25f, .3f);
        SoulsAmount = total;
    }

    /// <summary>Shows a gain or loss beside the counter for a moment.</summary>
    public void AddFreshNewSouls(double amount) => FreshNewSoulsPool.AddNewSouls(amount);

    protected override void InitializeInternal() => SoulsAmountLabel.Text = GameplayNumberUtils.ToReadableSouls(SoulsAmount);
}

/// <summary>Shows the souls that were just gained or lost. A new number makes the previous one leave early.</summary>
sealed class FreshNewSoulsPool(Func<Node> template) : WidgetInstancePool<FreshNewSoulsWidget>(template)
{
    const float IdleSeconds = 1;

    public void AddNewSouls(double amount)
    {
        if (Live.Count > 0) Live[^1].Hide();
        Spawn().SetData(amount);
    }

    protected override void TickInternal(float deltaTime)
    {
        for (var i = Live.Count - 1; i >= 0; i--)
        {
            var widget = Live[i];
            if (widget.TimeElapsed > FreshNewSoulsWidget.MoveSeconds + IdleSeconds) widget.Hide();
            if (widget.HasLeft) Despawn(widget);
        }
    }
}

/// <summary>A number such as "+15". It pops up, and floats away when `Hide` is called.</summary>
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
