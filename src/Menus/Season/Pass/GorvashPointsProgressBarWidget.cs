using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The points towards the next season level. If that is reached while the bar is shown, the hexagon jumps.</summary>
sealed class GorvashPointsProgressBarWidget : PooledWidget<GorvashPointsProgressBarUIModel>
{
    const float SecondsALevel = .5f;

    [Inject] readonly IGorvashSoundService _sounds = null!;
    [Inject] readonly UIParticlesEffectsUseCases _effects = null!;

    [Assigned] internal ProgressBarWidget Bar = null!;
    [Assigned] internal Label NextLevel = null!;
    [Assigned] internal Node Hexagon = null!, FinalReward = null!;

    Sequence? _filling;

    public static Node Layout(Place place)
    {
        var points = new GorvashPointsProgressBarWidget();
        var goal = Place.BottomRight(92, 92).Inset(22, 12);
        var bar = Place.Bottom(Theme.WideBar.Height).Moved(-6, 38) with { SizeDelta = new(-232, Theme.WideBar.Height) };
        return Panels.Plate("Points", Theme.Glass, place).With(points).Holding(
            Labels.Plain("UI_SEASON_PASS_POINTS", Theme.Label, Place.At(32, 24, 360, 44), Align.Left, Theme.Secondary),
            Pictures.Named("icon_moon", Place.BottomLeft(68, 68).Inset(28, 24)),
            Bars.Progress("Bar", Theme.WideBar, Theme.Sky, bar, Theme.Small).As(out points.Bar),
            Badges.Level(goal, Theme.Tokens, Theme.Number).As(out points.Hexagon).As(out points.NextLevel),
            Pictures.Named("icon_gift", goal).As(out points.FinalReward));
    }

    public override void RefreshData()
    {
        StopFilling();
        Bar.SetData(Model);
        NextLevel.Text = $"{Model.NextLevel}";
        Hexagon.Active = Model.NextLevel is not null;
        FinalReward.Active = Model.NextLevel is null;
    }

    public void SetDataAnimated(GorvashPointsProgressBarUIModel model)
    {
        // After the last level, the bar leads to the final reward, again and again.
        var reachesGoal = Model?.NextLevel is { } level
            ? model.NextLevel is null || model.NextLevel > level
            : model.NextLevel is null && model.CurrentAmount < Model?.CurrentAmount;
        var gainsPoints = Model?.NextLevel == model.NextLevel && Model?.CurrentAmount < model.CurrentAmount;

        // Points and level can also go down, when a new season begins.
        if (!reachesGoal && !gainsPoints)
        {
            SetData(model);
            return;
        }

        StopFilling();
        _sounds.PlaySound(eUISound.QuestProgressFill);
        var target = reachesGoal ? Model!.MaxAmount : model.CurrentAmount;
        var seconds = SecondsALevel * BarFilling.Share(target, Model!.MaxAmount);
        _filling = Bar.PlayAnimation(Model.CurrentAmount, target, seconds).AppendCallback(() =>
        {
            _filling = null;
            if (reachesGoal) StartLevel(model);
            else SetData(model);
        });
    }

    public void StopFilling() => _filling?.Kill();

    void StartLevel(GorvashPointsProgressBarUIModel model)
    {
        SetData(model with { CurrentAmount = 0 });
        var goal = Hexagon.Active ? Hexagon : FinalReward;
        _effects.ShowParticleExplosion(UIParticlesEffects.Sparks, goal);
        goal.Tween(.3f, t => goal.LocalScale = new(1 + .3f * MathF.Sin(t * MathF.PI)));
        SetDataAnimated(model);
    }
}
