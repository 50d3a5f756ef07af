using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// Shows only once its foe is hurt.
public sealed class EnemyHealthBar : BaseWidget
{
    [Assigned] internal BarFilling Filling = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal CharacterUIFollow Follow = null!;

    public void SetData(FillBarUIModel model, Node target, Vector2 offset)
    {
        Follow.Initialize(target, offset);
        Refresh(model);
    }

    public void Refresh(FillBarUIModel model)
    {
        Filling.Value = BarFilling.Share(model.currentValue, model.maxValue);
        Group.Alpha = Filling.Value < 1 ? 1 : 0;
    }
}
