using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.Sound;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView.Tests;

/// <summary>
/// A real match against pilots with its whole view, but no window.
/// It records sounds and effects, and fails on anything logged as a problem.
/// </summary>
sealed class ShownMatch : IDisposable
{
    readonly LogCapture _log = Log.Capture(LogLevel.Warn);

    public ShownMatch(
        QuickMatchSettings? settings = null, QuickMatch? match = null, Action<ContainerBuilder>? install = null, bool withBots = false)
    {
        Tree = Showroom.NewTree(install: builder =>
        {
            builder.RegisterInstance((settings ?? new QuickMatchSettings()) with { AgainstPilots = !withBots });
            builder.RegisterDecorator<IParticlesEffectsService>((_, _, inner) => new WatchedEffects(inner, Effects));
            install?.Invoke(builder);
        });
        Tree.Main.Scope.Resolve<Mixer>().Started += (name, _) => Sounds.Add(name);
        Tree.LoadScene("Test", SceneMode.Single).Add(new Node("QuickMatch") { match ?? new QuickMatch() });
    }

    public NodeTree Tree { get; }
    public List<string> Sounds { get; } = [];
    public List<(string Id, Vector3 Position)> Effects { get; } = [];

    /// <summary>A test that expects problems names them here, in order.</summary>
    public string[] ExpectedProblems { get; init; } = [];

    /// <summary>Whether the player stays in shops. Otherwise, the player leaves each shop as soon as it opens.</summary>
    public bool StaysInShops { get; init; }

    public SimulationRunner Runner => Tree.Main.Scope.Resolve<SimulationRunner>();
    public GameplayUISystem Hud => Resolve<GameplayUISystem>();

    /// <summary>The verified frame. A test can change it, and without a lag the next tick starts from what the test has changed.</summary>
    public Frame Frame => Runner.Game.Verified;

    public T Resolve<T>() where T : notnull => Tree.FindScene(GameplayScene.SCENE_NAME_GAMEPLAY)!.Scope.Resolve<T>();

    public EntityRef Hero(int slot) => PlayerLink.HeroOf(Frame, slot);

    public Node ViewOf(EntityRef entity) => Resolve<EntityViewsManager>().Find(entity)!.Node;

    /// <summary>Runs the match until the fight has begun. No waves of foes come unless a test asks for them.</summary>
    public ShownMatch Fighting(bool waves = false)
    {
        RunUntil(() => Hud.StartScreenMenu.IsShown);

        // Every guessed input is wrong in a bit that no rule reads. So with a lag, every tick is played again, starting from what a test
        // has changed by hand.
        Runner.Game.Guess = last => last | 1u << 31;
        if (!waves) Frame.SetEnabled<EnemySpawnSystem>(false);
        RunUntil(() => !Hud.StartScreenMenu.Node.Active && !Hud.IsAnyMenuShown);
        return this;
    }

    public void RunUntil(Func<bool> condition, float seconds = 10, float step = 1f / 60)
    {
        for (var end = Tree.Clock.RealTime + seconds; !condition(); Tree.Step(step))
        {
            Assert.True(Tree.Clock.RealTime < end, $"Not within {seconds} seconds. {string.Join('\n', _log.Problems)}");
            if (!StaysInShops) LeaveShop();
        }
    }

    public void Hurt(EntityRef target, int damage, EntityRef by) => StatusStatsHelper.OnAttack(Frame, EntityRef.None, damage, by, target);

    public void Defeat(int slot, int by) => Hurt(Hero(slot), 30_000, Hero(by));

    public void Click(Node button)
    {
        var centre = button.Rect.InWindow.Centre;
        Tree.Input.MovePointer(centre with { Y = Tree.ScreenSize.Y - centre.Y });
        Tree.Input.Press(Key.MouseLeft);
        Tree.Input.Release(Key.MouseLeft);
        Tree.Run(0.5f);
    }

    public void Dispose()
    {
        Tree.Dispose();
        _log.Dispose();
        Assert.Equal(ExpectedProblems, _log.Problems, (expected, problem) => problem.Contains(expected));
    }

    void LeaveShop()
    {
        if (Tree.FindScene(GameplayScene.SCENE_NAME_GAMEPLAY) is null || !Runner.IsSimRunning
            || !Shop.TryGetOpen(Frame, out var shop)) return;

        var player = Runner.GetOwnCharacterPlayerRef();
        var hero = Hero(player);
        if (!shop.Value.IsPlayerReadyToFinish(Frame, hero)) Runner.Game.SendCommand(player, new Shop_ReadyToFinish { Character = hero });
    }

    sealed class WatchedEffects(IParticlesEffectsService inner, List<(string, Vector3)> seen) : IParticlesEffectsService
    {
        public void Initialize(IParticlesEffectsEventsListener listener) => inner.Initialize(listener);
        public void Tick(float seconds) => inner.Tick(seconds);
        public ParticleEffectView Spawn(string id) => Seen(id, inner.Spawn(id));
        public ParticleEffectView SpawnAt(string id, Vector3 at, Vector3 angles, Vector3? scale) =>
            Seen(id, inner.SpawnAt(id, at, angles, scale));
        public ParticleEffectView SpawnAsChild(string id, Node parent) => Seen(id, inner.SpawnAsChild(id, parent));
        public void Despawn(ParticleEffectView view) => inner.Despawn(view);
        public void Dispose() => inner.Dispose();

        ParticleEffectView Seen(string id, ParticleEffectView effect)
        {
            seen.Add((id, effect.Node.Position));
            return effect;
        }
    }
}
