using System.Numerics;
using Gorvash.Client.Online;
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

/// A real match against bots in which a pilot steers the player's hero. Its picture is taken in the last phase.
sealed class FightSample : ISample
{
    const int LastPhaseSeconds = 56;

    public string Name => "fight";
    public float ShotAfter => 140;

    /// The heroes stand well in the picture and apart, the player's faces us, shots are in the air, and the HUD covers nobody.
    public bool IsGoodMoment(NodeTree tree)
    {
        var runner = tree.Service<SimulationRunner>();
        if (!runner.IsSimRunning || !runner.CurrentVerifiedFrame.TryGetSingleton<MatchTimer>(out var clock)) return false;
        var secondsLeft = clock.Value.timer.TimeLeft.AsInt;
        if (secondsLeft is 0 or > LastPhaseSeconds) return false;

        var heroes = tree.Running<CharacterEntityView>();
        if (heroes.FirstOrDefault(hero => hero.EntityRef == runner.GetOwnCharacterEntityRef())?.Node is not { } own) return false;

        bool InPicture(Component thing) => thing.Node.Position - own.Position is { X: > -6 and < 7, Z: > -4 and < 3.5f };
        int HeroesNear(Component thing, float reach) =>
            heroes.Count(hero => Vector3.Distance(hero.Node.Position, thing.Node.Position) < reach);

        // It grows less choosy as time goes by.
        var (heroesWanted, shotsWanted) = secondsLeft switch { > 44 => (4, 2), > 24 => (3, 2), _ => (2, 1) };
        return heroes.Count(hero => InPicture(hero) && HeroesNear(hero, 2) == 1) >= heroesWanted
            && own.Forward.Z < 0
            && tree.Running<SeeThrough>().All(cover => cover.Alpha == 1)
            && tree.Running<AttackViewData>().Count(shot => InPicture(shot) && HeroesNear(shot, 1.2f) == 0) >= shotsWanted;
    }

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") {
        new QuickMatch { Autopilot = new FighterPilot() },
        new Rematch(),
    });

    /// A pilot can fall early. It then tries again, as a player would.
    sealed class Rematch : Component
    {
        const float RankingSeconds = 4;

        float _waited;

        protected override void OnUpdate()
        {
            if (Tree.Running<LeaderboardMenu>() is not [{ IsSubscribedToEvents: true } ranking, ..]) return;
            if ((_waited += Clock.Delta) < RankingSeconds) return;
            _waited = 0;
            ranking.ContinueButton.Invoke();
        }
    }
}

/// The load that the measures are taken under: four heroes who don't fall, among sixty foes.
sealed class CrowdSample : ISample
{
    public string Name => "crowd";
    public float ShotAfter => 20;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) } });
}
