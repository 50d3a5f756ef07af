using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// The game itself.
public sealed class MatchSample : ISample
{
    public string Name => "match";
    public float ShotAfter => 4;

    /// The first shop is over, and the fight has begun.
    public bool IsGoodMoment(NodeTree tree) => tree.Running<GameplayMenu>().Count == 0;

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") { new QuickMatch() });
}

/// The load that the measures are taken under: four heroes who don't fall, among sixty foes.
sealed class CrowdSample : ISample
{
    public string Name => "crowd";
    public float ShotAfter => 20;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) } });
}

/// Kinds of foes' minds, attacks, skills and strolls that no league uses.
sealed class PracticeSample : ISample
{
    public string Name => "practice";
    public float ShotAfter => 30;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new PracticeRules(config) } });
}

/// A real match in which a pilot steers the player's hero, at the moment when that sets off its ultimate.
/// Choose the hero with --hero, and see it through with --strip.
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
