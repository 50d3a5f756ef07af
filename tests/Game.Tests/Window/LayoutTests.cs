using System.Numerics;
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.MatchView;

namespace Gorvash.Game.Tests.Window;

/// <summary>Tests the layout of every screen that has a sample. `./test` runs this a second time without the game's font.</summary>
public sealed class LayoutTests
{
    const float LongestWait = 4, Step = 1f / 20;

    static readonly Vector2[] Sizes = [new(1280, 720), new(1024, 768), new(1920, 1080)];

    public static TheoryData<string> Names => [.. Samples.All.Select(sample => sample.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_sample_logs_nothing_and_keeps_its_texts_whole_apart_and_in_the_window(string name)
    {
        var sample = Samples.Named(name);
        if (sample is HudSample hud) GiveAwkwardNames(hud);
        using var log = Log.Capture(LogLevel.Warn);
        using var tree = Showroom.NewTree(install: builder => builder.RegisterInstance(new QuickMatchSettings()));
        tree.ScreenSize = Sizes[0];
        tree.LoadScene(name, SceneMode.Single, sample.Install, sample.Build);
        tree.Run(MathF.Min(sample.ShotAfter, LongestWait), Step);

        // The same scene is used for all sizes. That is quick, and also tests what happens when a player resizes the window.
        var faults = new List<string>();
        foreach (var size in Sizes)
        {
            tree.ScreenSize = size;
            tree.Step(0);
            tree.Step(0);
            faults.AddRange(Faults(tree).Select(fault => $"{size.X}x{size.Y}: {fault}"));
        }

        faults.AddRange(log.Problems);
        Assert.True(faults.Count == 0, $"./play --scene {name}\n{string.Join('\n', faults)}");
    }

    /// <summary>Gives one player a name that is as long and wide as possible, and another player a name in another script.</summary>
    static void GiveAwkwardNames(HudSample sample)
    {
        sample.Players[2].Name = "WWW Maximilian Wombat III";
        sample.Players[3].Name = "Оскар";
    }

    internal static IEnumerable<string> Faults(NodeTree tree)
    {
        // Texts that float over the world are left out, since they move with their heroes.
        var texts = tree.Main.Scope.Resolve<UIStage>().TextsInSight().FindAll(text => text.Label.Node.GetInParents<WorldLabel>() is null);
        var window = new Box(Vector2.Zero, tree.ScreenSize);
        foreach (var (index, (label, ink, clip)) in texts.Index())
        {
            var text = $"'{label.Text}' ({label.Node.Path})";
            if (label.IsCut && label.Node.Get<TextConditionalGradient>() is null) yield return $"{text} is cut";
            if (label.Node.GetInParents<Clipping>() is null && !window.Contains(ink)) yield return $"{text} leaves the window";

            foreach (var other in texts.Take(index).Where(other => !other.Ink.Intersect(other.Clip).Intersect(ink.Intersect(clip)).IsEmpty))
                yield return $"{text} overlaps '{other.Label.Text}'";
        }
    }
}
