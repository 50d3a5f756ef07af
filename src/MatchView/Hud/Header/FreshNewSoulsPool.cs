using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The pop-ups of souls just gained or lost. A new one sends the one before it away early.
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
