using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.GameData;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A real match against bots in which a pilot steers the player's hero. Its picture is taken late in the match.</summary>
sealed class FightSample : ISample
{
    const int LateSeconds = 100;

    /// <summary>Trophies for the highest league, which has the largest waves and all three arenas.</summary>
    const int HighestLeague = 1500;

    /// <summary>The `Appeal` that the picture needs, and by how much this falls per second. At first only a rare moment will do.</summary>
    const float HighestDemand = 14.5f, LessPerSecond = 0.01f;

    public string Name => "fight";

    public float ShotAfter => 100;

    public bool IsGoodMoment(NodeTree tree) => Appeal(tree) >= HighestDemand - LessPerSecond * tree.Clock.Time;

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") {
        new QuickMatch { Autopilot = new FighterPilot(), UsualElo = HighestLeague },
        new Rematch(),
    });

    /// <summary>Rates this moment as a picture: faces, a crowd, shots and souls in the air, and nobody hidden. 0 is unusable.</summary>
    static float Appeal(NodeTree tree)
    {
        var runner = tree.Main.Scope.Resolve<SimulationRunner>();
        if (!runner.IsSimRunning || !runner.CurrentVerifiedFrame.TryGetSingleton<MatchTimer>(out var clock)) return 0;
        if (clock.Value.timer.TimeLeft.AsInt is 0 or > LateSeconds || tree.Running<GameplayMenu>().Count > 0) return 0;
        if (tree.Running<StickerHolderWidget>().Any(holder => holder.Bubble.Node.Active)) return 0;

        var ownHero = runner.GetOwnCharacterEntityRef();
        var own = tree.Running<CharacterEntityView>().FirstOrDefault(hero => hero.EntityRef == ownHero)?.Node;
        if (own is null || !FacesUs(own)) return 0;

        var camera = Camera.Of(tree)!;
        var (heroes, foes) = (InPicture<CharacterEntityView>(), InPicture<EnemyEntityView>());
        List<Node> toys = [.. heroes, .. foes];
        if (!StandsClear(own) || heroes.Count(StandsClear) < 2) return 0;

        var shots = InPicture<Trail>().Where(shot => heroes.All(hero => Apart(shot, hero, 1.2f)));
        var covers = tree.Running<SeeThrough>().Count(cover => cover.Alpha < 1);
        var twins = heroes.Count - heroes.DistinctBy(hero => hero.GetInChildren<SkinViewData>()!.CharacterType).Count();
        var clutter = tree.Running<ParticleEffectView>().Count(effect => !Apart(effect.Node, own, 1.2f));

        return heroes.Where(StandsClear).Sum(hero => FacesUs(hero) ? 4 : 2.5f)
            + 0.7f * Math.Min(foes.Count(StandsClear), 8)
            + 0.7f * Math.Min(shots.Count(), 6)
            + 0.5f * Math.Min(tree.Running<DamageWidget>().Count, 3)
            - 0.3f * toys.Count(toy => !StandsClear(toy))
            - 1.5f * covers
            - twins
            - 0.5f * clutter;

        List<Node> InPicture<T>() where T : Component =>
        [
            .. tree.Running<T>().Select(thing => thing.Node)
                .Where(node => camera.WorldToViewport(node.Position with { Y = 0 }) is { X: > 0.2f and < 0.88f, Y: > 0.12f and < 0.7f }),
        ];

        bool StandsClear(Node toy) => toys.All(other => other == toy || Apart(toy, other, heroes.Contains(toy) ? 1.7f : 0.9f));
    }

    static bool FacesUs(Node toy) => toy.Forward.Z < -0.3f;

    /// <summary>Whether two nodes are more than `room` apart. Depth counts less, because a tall toy hides what is behind it.</summary>
    static bool Apart(Node a, Node b, float room) => ((a.Position - b.Position) * new Vector3(1, 0, 0.7f)).Length() > room;

    /// <summary>Starts the next match from the ranking, as a player would. A pilot may be defeated before there is a good moment.</summary>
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
