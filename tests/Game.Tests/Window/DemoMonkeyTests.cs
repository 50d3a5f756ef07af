using System.Numerics;
using Autofac;
using Gorvash.Debug;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Engine.World;
using Gorvash.MatchView;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Window;

/// <summary>Does random things in scenes that open alone. The robot's monkey can't, since it needs a signed-in game.</summary>
public sealed class DemoMonkeyTests
{
    const int Actions = 500;

    static readonly Key[] Keys = [Key.MouseLeft, Key.MouseLeft, Key.MouseMiddle, Key.MouseRight, Key.Escape, Key.Enter];

    static IEnumerable<ISample> Demos =>
        from house in new[] { typeof(DebugTools), typeof(ShellDemo) }
        from type in house.Assembly.GetTypes()
        where type.IsAssignableTo(typeof(ISample)) && type.GetConstructor([]) is not null
        select (ISample)Activator.CreateInstance(type)!;

    public static TheoryData<string> Names => [.. Demos.Select(demo => demo.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Whatever_is_pressed_dragged_or_scrolled_nothing_is_logged_and_the_camera_stays_somewhere(string name)
    {
        using var log = Log.Capture();
        using var tree = Showroom.NewTree();
        var demo = Demos.Single(each => each.Name == name);
        tree.LoadScene(name, SceneMode.Single, demo.Install, demo.Build);
        var random = new Random(1);

        for (var action = 0; action < Actions; action++)
        {
            Act(tree, random);
            tree.Run(random.Next(1, 4) * .05f, step: .05f);
            if (Camera.Of(tree) is { } camera) Assert.InRange(camera.Node.Position.Length(), 0, 200);
        }

        Assert.Empty(log.Problems);
    }

    static void Act(NodeTree tree, Random random)
    {
        var input = tree.Input;
        var key = Keys[random.Next(Keys.Length)];
        switch (random.Next(12))
        {
            case 0:
                tree.ScreenSize = new(random.Next(640, 2000), random.Next(360, 1200));
                break;
            case 1:
                input.Scroll(random.Next(-5, 6));
                break;
            case < 5:
                input.MovePointer(new Vector2(random.NextSingle(), random.NextSingle()) * tree.ScreenSize);
                break;
            case < 7 when tree.Main.Scope.Resolve<UIStage>().ControlsInReach().ToList() is [_, ..] controls:
                var point = controls[random.Next(controls.Count)].Point;
                input.MovePointer(point with { Y = tree.ScreenSize.Y - point.Y });
                input.Press(Key.MouseLeft);
                input.Release(Key.MouseLeft);
                break;
            default:
                if (input.IsDown(key)) input.Release(key);
                else input.Press(key);
                break;
        }
    }
}
