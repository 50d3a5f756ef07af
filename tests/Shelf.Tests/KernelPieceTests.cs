/*
 * Exercises small, mostly unrelated pieces of the client kernel, each test building its own
 * objects. Two need a NodeTree, because clicks and the task list do their work only when the tree
 * runs. The log test swaps the global sink and has to put it back. The private types at the end
 * serve the cacheable task test and the converter test.
 */
using System.Numerics;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Shell;
using Gorvash.Sim;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf.Tests;

public sealed class KernelPieceTests
{
    [Fact]
    public void A_priority_queue_sorts()
    {
        // The fixed seed makes a failure repeatable. Drawing from nine values means that longer
        // arrays must contain duplicates, and leaving 0 out keeps it free as the mark of an empty
        // queue.
        var random = new Random(7);
        for (var length = 0; length < 40; length++)
        {
            var values = random.GetItems([1, 2, 3, 4, 5, 6, 7, 8, 9], length);
            var queue = new PriorityQueue<int>((a, b) => a - b).EnqueueArray(values);
            Assert.Equal($"[{string.Join(",", values.Order())}]", queue.ToString());
            // One more item is taken than was put in: the empty queue answers with the default 0
            // instead of throwing.
            Assert.Equal(values.Order().Append(0), Enumerable.Range(0, length + 1).Select(_ => queue.Dequeue()));
        }
    }

    [Fact]
    public void The_log_can_be_silenced_for_a_while()
    {
        // The sink is shared by the whole process, so lines from other threads may arrive here
        // too. Hence the concurrent queue and the filter on the "hush" prefix.
        var (sink, heard) = (Log.Sink, new System.Collections.Concurrent.ConcurrentQueue<string>());
        Log.Sink = (_, line) => heard.Enqueue(line);
        LogWrapper.DisableLogs();
        Log.Error("hush: unheard");
        LogWrapper.EnableLogs();
        Log.Error("hush: heard");
        Log.Sink = sink;
        Assert.Equal(["hush: heard"], heard.Where(line => line.StartsWith("hush")));
    }

    [Fact]
    public void A_tutorials_progress_survives_in_what_the_game_keeps()
    {
        TutorialSetting[] tutorials = [new("walk", Steps: 4), new("shop", Steps: 3)];
        var before = new DefaultTutorialProgressService(tutorials);
        before.CompleteStep("walk", 3);
        before.Complete("walk");
        before.CompleteStep("shop", 2);

        // Both services share the same setting objects, so LastCompletedStep is read from those.
        // Walk ends at its full 4 steps, and shop stays at 2 of 3 and is therefore not completed.
        var after = new DefaultTutorialProgressService(tutorials);
        after.LoadPersistentData(before.GeneratePersistentData());

        Assert.Equal((true, false), (after.IsCompleted("walk"), after.IsCompleted("shop")));
        Assert.Equal([4, 2], tutorials.Select(tutorial => tutorial.LastCompletedStep));
    }

    [Fact]
    public void A_tree_refuses_twins_and_strangers()
    {
        var tree = new BinaryTree<int>();
        Array.ForEach([5, 3, 8], tree.Insert);
        Assert.Equal("Duplicated item 3", Assert.Throws<DuplicateItemException>(() => tree.Insert(3)).Message);
        Assert.Equal("Not found4", Assert.Throws<ItemNotFoundException>(() => tree.Remove(4)).Message);
        // This takes out 3 and leaves 5 and 8, so Find(3) gives the default 0. Unlike Remove, Find
        // does not throw for a missing item.
        tree.RemoveMin();
        Assert.Equal((2, 5, 8, 0), (tree.Count, tree.FindMin(), tree.FindMax(), tree.Find(3)));
    }

    [Fact]
    public void A_press_high_in_the_window_is_a_click_far_on_the_floor()
    {
        using var tree = new NodeTree();
        List<Lockstep.Command> sent = [];
        var camera = tree.Add(new Node("Camera")).Add(new Camera());
        // The camera looks at (2, 0, 3) from above. A pointer in the middle of the width but only
        // a quarter down the screen hits the floor behind that point, so X stays near 2 while Z
        // grows beyond 3.
        camera.Aim(new Vector3(2, 0, 3), pitch: 55, distance: 20);
        camera.Node.Add(new SimClickInputHelper(camera, sent.Add));
        tree.Input.MovePointer(tree.ScreenSize * new Vector2(.5f, .25f));
        tree.Input.Press(Key.MouseLeft);
        tree.Run(.1f);

        var click = Assert.IsType<ClickCommand>(Assert.Single(sent)).ClickPosition;
        Assert.True(click.X > 1 && click.X < 3 && click.Z > 4, $"{click}");
    }

    [Fact]
    public void A_cacheable_task_works_until_it_has_completed_once()
    {
        using var tree = new NodeTree();
        var cached = new Cached();
        var list = TaskManager.Of("List", cached);
        tree.Add(list.Node);

        // Neither of these starts is followed by a completion, so both run the task. The third
        // comes after Complete and is skipped, which gives 2 runs, yet the list still counts as
        // completed.
        list.StartTasks();
        list.StartTasks();
        cached.Complete();
        list.StartTasks();
        tree.Run(.1f);

        Assert.Equal((2, true), (cached.Runs, list.BootCompleted));
    }

    [Fact]
    public void What_is_declared_as_an_interface_is_made_by_the_converter()
    {
        // An interface cannot be constructed by the serializer, so Create picks the class from
        // "kind". The remaining properties are filled in afterwards, which is how Length becomes
        // 3.
        var read = JsonConvert.DeserializeObject<IShape[]>("""[{"kind":"dot"},{"kind":"line","length":3}]""", new ShapeConverter())!;

        Assert.IsType<Dot>(read[0]);
        Assert.Equal(3, Assert.IsType<Line>(read[1]).Length);
    }

    sealed class Cached : TaskCacheable
    {
        public int Runs { get; private set; }

        protected override void DoStartCache() => Runs++;
    }

    interface IShape;

    sealed class Dot : IShape;

    sealed class Line : IShape
    {
        public int Length { get; set; }
    }

    sealed class ShapeConverter : JsonCreationConverter<IShape>
    {
        public override IShape Create(Type type, JObject json) => json.Value<string>("kind") == "dot" ? new Dot() : new Line();
    }
}
