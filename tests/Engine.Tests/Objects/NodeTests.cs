using System.Numerics;
using Autofac;

namespace Gorvash.Engine.Tests.Objects;

public sealed class NodeTests : IDisposable
{
    readonly NodeTree _tree = new();
    readonly List<string> _calls = [];

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void Hooks_come_in_order_and_only_under_a_scene()
    {
        var node = new Node("A") { Recorder("a") };
        _tree.Step(0.1f);
        Assert.Empty(_calls);

        _tree.Add(node);
        _tree.Run(0.2f, 0.1f);
        _tree.Dispose();

        Assert.Equal("a:created a:enabled a:first a:update a:late a:update a:late a:quit a:disabled a:destroyed", Said());
    }

    [Fact]
    public void Activity_is_inherited_and_creation_waits_for_it()
    {
        var child = new Node("Child") { Recorder("c") };
        var parent = _tree.Add(new Node("Parent") { Active = false });
        parent.Add(child);
        Assert.True(child.Active && !child.ActiveInTree);
        Assert.Equal("", Said());

        parent.Active = true;
        parent.Active = false;
        child.SetParent(_tree.Main.Root);

        Assert.Equal("c:created c:enabled c:disabled c:enabled", Said());
    }

    [Fact]
    public void What_is_destroyed_during_the_updates_gets_no_more_and_tests_as_gone()
    {
        var victim = Recorder("v");
        _tree.Add(new Node("Killer") { new Script { Update = () => victim.Node.Destroy() } });
        var node = _tree.Add(new Node("Victim") { victim, new Node("Below") });
        var below = node.Children[0];
        Assert.Single(_tree.Running<Script>(), victim);

        _tree.Run(0.2f, 0.1f);

        Assert.Equal("v:created v:enabled v:first v:disabled v:destroyed", Said());
        Assert.False(node.IsAlive() || below.IsAlive() || victim.IsAlive());
        Assert.DoesNotContain(victim, _tree.Running<Script>());
    }

    [Fact]
    public void Searches_follow_the_hierarchy_and_include_what_is_inactive()
    {
        Script deep = new(), second = new(), top = new();
        var root = new Node("Root") { top, new Node("A") { new Node("Deep") { deep } }, new Node("B") { second } };
        root.Children[0].Active = false;

        Assert.Equal([top, deep, second], root.GetAllInChildren<Script>());
        Assert.Same(top, root.Find("A")!.GetInParents<Script>());
        Assert.Same(deep.Node, root.Find("A/Deep"));

        second.Node.SiblingIndex = 0;
        Assert.Equal([top, second, deep], root.GetAllInChildren<Script>());
    }

    [Fact]
    public void Reparenting_can_keep_the_world_pose()
    {
        var from = _tree.Add(new Node("From") { LocalPosition = new(1, 2, 3), Yaw = 90, LocalScale = new(2) });
        var to = _tree.Add(new Node("To") { LocalPosition = new(-4, 0, 1), LocalRotation = Quaternion.CreateFromYawPitchRoll(1, 0.5f, 0) });
        var node = from.Add(new Node("Node") { LocalPosition = Vector3.UnitZ, Yaw = 20 });
        var corner = node.ToWorld(Vector3.One);
        Assert.True(Vector3.Distance(new(3, 2, 3), node.Position) < 1e-4f);

        node.SetParent(to, keepWorldPose: true);
        Assert.True(Vector3.Distance(corner, node.ToWorld(Vector3.One)) < 1e-4f);

        to.LocalPosition += Vector3.UnitY;
        Assert.True(Vector3.Distance(corner + Vector3.UnitY, node.ToWorld(Vector3.One)) < 1e-4f);
        Assert.Throws<InvalidOperationException>(() => to.SetParent(node));
    }

    [Fact]
    public void A_scene_injects_from_its_own_scope_and_ends_its_services()
    {
        var first = _tree.LoadScene("First", SceneMode.Single, builder => builder.RegisterType<Service>().SingleInstance());
        var user = new User();
        first.Add(new Node("Hidden") { Active = false }).Add(user);
        Assert.Same(_tree.Clock, user.MainClock);

        var beside = _tree.LoadScene("Beside", SceneMode.Additive);
        var error = Assert.Throws<InvalidOperationException>(() => beside.Add(new Node("Needy") { new User() }));
        Assert.Contains("needs Service", error.Message);
        Assert.False(user.Service.Disposed);

        _tree.LoadScene("Last", SceneMode.Single);
        Assert.True(user.Service.Disposed && user.IsGone);
        Assert.Equal(["Main", "Last"], _tree.Scenes.Select(scene => scene.Name));
    }

    [Fact]
    public void Services_of_the_tree_are_one_in_all_its_scenes_and_step_after_those_they_need()
    {
        var scene = _tree.LoadScene("Scene", SceneMode.Single);
        var second = scene.Scope.Resolve<SecondService>();
        _tree.Step(0.1f);

        Assert.Same(_tree.Main.Scope.Resolve<FirstService>(), second.First);
        Assert.Equal((_tree, 1), (second.Tree, second.Seen));

        scene.Unload();
        Assert.Same(second, _tree.Main.Scope.Resolve<SecondService>());
        Assert.False(second.IsDisposed);

        _tree.Dispose();
        Assert.True(second.IsDisposed);
    }

    [Fact]
    public void An_empty_assigned_field_is_named()
    {
        using var log = Log.Capture();

        _tree.Add(new Node("A") { new Node("B") { new Widget() } });

        Assert.Contains("Widget.Needed on 'Main/A/B'", Assert.Single(log.Errors));
    }

    [Fact]
    public void A_lenient_tree_logs_a_failing_hook_once_and_goes_on()
    {
        using var log = Log.Capture();
        _tree.Strict = false;
        _tree.Add(new Node("Broken") { new Script { Update = () => throw new InvalidOperationException("boom") }, Recorder("r") });

        _tree.Run(0.3f, 0.1f);

        Assert.Contains("Main/Broken", Assert.Single(log.Errors));
        Assert.Equal(3, _calls.Count(call => call == "r:update"));
    }

    [Fact]
    public void A_pool_hands_out_the_same_copy_again_with_its_first_pose()
    {
        var pool = new NodePool(() => new Node("Copy") { LocalScale = new(2) }, _tree.Add(new Node("Shelf")));
        var copy = pool.Spawn(_tree.Main.Root);
        copy.LocalScale = Vector3.Zero;
        pool.Despawn(copy);
        pool.Despawn(copy);

        Assert.Same(copy, pool.Spawn(_tree.Main.Root));
        Assert.Equal(new Vector3(2), copy.LocalScale);
        Assert.NotSame(copy, pool.Spawn(_tree.Main.Root));
    }

    [Fact]
    public void A_copy_that_a_pool_builds_on_request_is_switched_on_once()
    {
        var pool = new NodePool(() => new Node("Copy") { Recorder("c") }, _tree.Add(new Node("Shelf")));

        pool.Spawn(_tree.Main.Root);

        Assert.Equal("c:created c:enabled", Said());
    }

    [Fact]
    public void A_new_list_of_what_runs_also_gets_later_components_of_a_kind_that_ran_before()
    {
        _tree.Add(new Node("Before") { new Script() });
        var running = _tree.Running<Script>();

        _tree.Add(new Node("After") { new Script() });

        Assert.Equal(2, running.Count);
    }

    [Fact]
    public void Stepping_and_pooling_allocate_nothing()
    {
        var pool = new NodePool(() => new Node("Copy") { new Script(), new Node("Child") { new Script() } }, _tree.Add(new Node("Shelf")));
        _ = _tree.Running<Script>();
        long Allocated()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 50; i++)
            {
                var copy = pool.Spawn(_tree.Main.Root);
                _tree.Step(0.01f);
                pool.Despawn(copy);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }

        Allocated();
        Assert.Equal(0, Allocated());
    }

    [Fact]
    public void A_tap_within_one_picture_is_seen_as_a_press_and_then_a_release()
    {
        _tree.Input.Press(Key.Space);
        _tree.Input.Release(Key.Space);

        _tree.Step(0.01f);
        Assert.True(_tree.Input.WasPressed(Key.Space) && _tree.Input.IsDown(Key.Space));
        _tree.Step(0.01f);
        Assert.True(_tree.Input.WasReleased(Key.Space) && !_tree.Input.IsDown(Key.Space) && !_tree.Input.WasPressed(Key.Space));
    }

    Script Recorder(string name) => new() { Say = hook => _calls.Add($"{name}:{hook}") };

    string Said() => string.Join(' ', _calls);

    sealed class Script : Component
    {
        public Action<string>? Say;
        public Action? Update;

        protected override void OnCreated() => Say?.Invoke("created");
        protected override void OnEnabled() => Say?.Invoke("enabled");
        protected override void OnFirstFrame() => Say?.Invoke("first");
        protected override void OnLateUpdate() => Say?.Invoke("late");
        protected override void OnQuit() => Say?.Invoke("quit");
        protected override void OnDisabled() => Say?.Invoke("disabled");
        protected override void OnDestroyed() => Say?.Invoke("destroyed");

        protected override void OnUpdate()
        {
            Say?.Invoke("update");
            Update?.Invoke();
        }
    }

    sealed class Service : IDisposable
    {
        public bool Disposed;

        public void Dispose() => Disposed = true;
    }

    sealed class User : Component
    {
        [Inject] public readonly Service Service = null!;
        [Inject] public Clock MainClock { get; set; } = null!;
    }

    sealed class FirstService : TreeService
    {
        public int Steps { get; private set; }

        public override void AfterUpdate() => Steps++;
    }

    sealed class SecondService(FirstService first) : TreeService
    {
        public FirstService First => first;
        public int Seen { get; private set; }
        public bool IsDisposed { get; private set; }

        public override void AfterUpdate() => Seen = first.Steps;

        public override void Dispose() => IsDisposed = true;
    }

    sealed class Widget : Component
    {
        [Assigned] public Node Needed = null!;
        [Assigned(Optional = true)] public Node? Spare = null;
    }
}
