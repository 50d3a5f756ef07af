using Gorvash.Engine;
using Gorvash.MatchView;

namespace Gorvash.Game;

/// <summary>
/// Opens the largest screens of the lobby beforehand, on another thread, with preview models and without a picture.
/// Code takes several times as long when it first runs, so the lobby would stand still whenever one of them is first opened.
/// </summary>
static class ScreenRehearsal
{
    /// <summary>In the order in which a player is likely to need them.</summary>
    static readonly string[] Screens = ["trophy-road", "season", "codex", "hero-selection", "hero-info", "hero-road", "shop", "friends"];

    public static Task Begin() => HeavyWork.Run(() =>
    {
        try
        {
            OpenAll();
        }
        catch (Exception error)
        {
            Log.Warn($"The rehearsal of the screens failed, so they may stutter when they are first opened: {error}");
        }
    });

    static void OpenAll()
    {
        using var onlyErrors = Log.Capture((level, line) => Log.Sink(level, $"In the rehearsal of the screens: {line}"), LogLevel.Error);
        using var tree = Showroom.NewTree();
        using var pictures = new UnseenPictures(tree);
        tree.ScreenSize = new(640, 360);
        foreach (var sample in Screens.Select(Samples.Named))
        {
            tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
            for (var picture = 0; picture < 3; picture++)
            {
                tree.Run(.15f, .05f);
                pictures.Prepare();
            }
        }
    }
}
