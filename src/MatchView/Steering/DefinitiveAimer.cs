using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Works out how far the ultimate's stick must be pushed, for a player who has a mouse or keys instead of a thumb.</summary>
sealed class DefinitiveAimer(SimulationRunner runner, EntityViewsManager views, CameraProviderService camera)
{
    /// <summary>At the place on the floor that shows at a point of the window: (0, 0) is its lower left corner, (1, 1) the upper right.</summary>
    public Vector2 At(Vector2 viewport)
    {
        var hero = runner.GetOwnCharacterEntityRef();
        if (views.Find(hero) is not { } view || !camera.GameplayCamera.ViewportToGround(viewport, out var place)) return Vector2.Zero;

        var way = place - view.Node.Position;
        var frame = runner.CurrentPredictedFrame;
        return frame.GetDefinitiveData(hero)?.AimAt(frame, hero, new Vector2(way.X, way.Z).ToFixed()).ToVector2() ?? Vector2.Zero;
    }

    /// <summary>At a rival or a crowd in reach; with nobody there, the way the hero faces.</summary>
    public Vector2 ByItself()
    {
        var hero = runner.GetOwnCharacterEntityRef();
        if (!hero.IsValid || !runner.CurrentPredictedFrame.TryGet<Transform2D>(hero, out var transform)) return Vector2.Zero;

        return (DefinitiveAim.AtBestTarget(runner.CurrentPredictedFrame, hero) ?? transform.Value.Up).ToVector2();
    }
}
