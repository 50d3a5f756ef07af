using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Computes how to push the ultimate's stick, for players who aim with the mouse or let the space bar find a target.</summary>
sealed class DefinitiveAimer(SimulationRunner runner, EntityViewsManager views, CameraProviderService camera)
{
    /// <summary>
    /// Returns the push that aims at the floor under a point of the window.
    /// (0, 0) is the window's lower left corner, (1, 1) the upper right.
    /// </summary>
    public Vector2 At(Vector2 viewport)
    {
        var hero = runner.GetOwnCharacterEntityRef();
        if (views.Find(hero) is not { } view || !camera.GameplayCamera.ViewportToGround(viewport, out var place)) return Vector2.Zero;

        var way = place - view.Node.Position;
        var frame = runner.CurrentPredictedFrame;
        return frame.GetDefinitiveData(hero)?.AimAt(frame, hero, new Vector2(way.X, way.Z).ToFixed()).ToVector2() ?? Vector2.Zero;
    }

    /// <summary>Returns the push that aims at a rival or a crowd of foes in reach. If there is none, aims where the hero faces.</summary>
    public Vector2 ByItself()
    {
        var hero = runner.GetOwnCharacterEntityRef();
        if (!hero.IsValid || !runner.CurrentPredictedFrame.TryGet<Transform2D>(hero, out var transform)) return Vector2.Zero;

        return (DefinitiveAim.AtBestTarget(runner.CurrentPredictedFrame, hero) ?? transform.Value.Up).ToVector2();
    }
}
