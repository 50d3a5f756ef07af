using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A match that the player steers.</summary>
public sealed class MatchSample : ISample
{
    public string Name => "match";
    public float ShotAfter => 4;

    /// <summary>The first shop is over, and the fight has begun.</summary>
    public bool IsGoodMoment(NodeTree tree) => tree.Running<GameplayMenu>().Count == 0;

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") { new QuickMatch() });
}

/// <summary>The load under which the cost of a picture is measured: four heroes who can't be defeated, among sixty foes.</summary>
sealed class CrowdSample : ISample
{
    public string Name => "crowd";
    public float ShotAfter => 20;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) } });
}

/// <summary>A match with kinds of foes, attacks, skills and bots that no league uses.</summary>
sealed class PracticeSample : ISample
{
    public string Name => "practice";
    public float ShotAfter => 30;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") {
            new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new PracticeRules(config) },
        });
}

/// <summary>
/// A real match in which a pilot steers the player's hero, at the moment when the hero starts its ultimate.
/// `--hero` chooses the hero, and `--strip` shows the moments that follow.
/// </summary>
sealed class UltimateSample : ISample
{
    public string Name => "ultimate";

    public bool IsGoodMoment(NodeTree tree)
    {
        var runner = tree.Main.Scope.Resolve<SimulationRunner>();
        var hero = runner.GetOwnCharacterEntityRef();
        return hero.IsValid && Character.TryGetDefinitive(runner.CurrentPredictedFrame, hero, out var technique)
            && technique.Value.IsWaitingAnimationAttack;
    }

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot() } });
}
