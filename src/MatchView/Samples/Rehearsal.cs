using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Shows heroes and foes that act a fight without a simulation, with the templates and effects of a real match.</summary>
sealed class Rehearsal : Component
{
    sealed class Flight(SampleShot shot, AttackViewData view)
    {
        public readonly SampleShot Shot = shot;
        public readonly AttackViewData View = view;
        public float Left;
        public bool Hostile;
    }

    readonly List<Flight> _flights = [];
    int _launched;
    [Inject] readonly AttackTemplates _attacks = null!;

    [Inject] public IParticlesEffectsService Effects { get; private set; } = null!;

    public static Rehearsal Begin(Scene scene)
    {
        MatchLooks.Prepare();
        SampleStage.AddTo(scene);
        scene.Scope.Resolve<GameplayCameraService>();
        var rehearsal = scene.Add(new Node("Rehearsal")).Add(new Rehearsal());
        rehearsal.Effects.Initialize(scene.Scope.Resolve<IParticlesEffectsEventsListener>());
        return rehearsal;
    }

    public CharacterViewData Hero(HeroToy toy, float x, float z, float yaw, bool local = false)
    {
        var hero = Put(CharacterViewData.Create(), x, z, yaw).Require<CharacterViewData>();
        hero.Initialize(toy.HeroId, toy.SkinId);
        hero.SetLocal(local);
        return hero;
    }

    public EnemyViewData Foe(FoeToy toy, float x, float z, float yaw)
    {
        var foe = Put(EnemyViewData.Create(toy.Name), x, z, yaw).Require<EnemyViewData>();
        foe.Initialize();
        return foe;
    }

    public void Attack(CharacterViewData hero, SampleShot shot, bool hostile)
    {
        hero.CharacterAnimations.TriggerAttack((int)Clock.Frame);
        Launch(shot, hero.Node.Position, hero.Node.Yaw, hostile);
    }

    protected override void OnUpdate()
    {
        Effects.Tick(Clock.Delta);
        for (int i = _flights.Count - 1; i >= 0; i--)
        {
            var flight = _flights[i];
            var node = flight.View.Node;
            if (!node.Active) continue;

            node.Position += node.Forward * (flight.Shot.Speed * Clock.Delta);
            flight.View.VerticalController?.Tick();
            if ((flight.Left -= Clock.Delta) > 0) continue;

            node.Active = false;
            if (flight.Shot.Speed > 0 && flight.View.ImpactParticles != ParticleUtils.NONE)
                Effects.SpawnAt(flight.View.ImpactParticles, node.Position).Play();
            foreach (var next in flight.Shot.Then) Launch(next, node.Position, 0, flight.Hostile);
        }
    }

    void Launch(SampleShot shot, Vector3 from, float yaw, bool hostile)
    {
        Flight? flight = null;
        foreach (var spare in _flights)
            if (ReferenceEquals(spare.Shot, shot) && !spare.View.Node.Active) flight = spare;
        if (flight is null) _flights.Add(flight = new Flight(shot, Node.Add(_attacks.Make(shot.Attack)).Require<AttackViewData>()));

        var view = flight.View;
        view.Node.Position = from;
        view.Node.Yaw = yaw;
        view.Node.Active = true;
        flight.Left = shot.Speed > 0 ? shot.Reach / shot.Speed : 1.6f;
        flight.Hostile = hostile;

        var size = 2 * new Vector3(shot.Radius, shot.Radius, shot is { Speed: 0, Reach: > 0 } ? shot.Reach : shot.Radius);
        var target = from + view.Node.Forward * shot.Reach;
        view.SetSize(size);
        view.SetHostile(hostile);
        view.SetData(isDefinitiveActive: false, attackCount: _launched++);
        view.SetVerticalControllerData(from, new Vector2(target.X, target.Z));
        if (shot.Then is [var blast, ..]) view.ShowTarget(new Vector2(target.X, target.Z), blast.Radius);
        if (view.StartParticles != ParticleUtils.NONE) Effects.SpawnAt(view.StartParticles, from, new Vector3(0, yaw, 0), size).Play();
    }

    Node Put(Node node, float x, float z, float yaw)
    {
        (node.LocalPosition, node.Yaw) = (new Vector3(x, 0, z), yaw);
        return Node.Add(node);
    }
}
