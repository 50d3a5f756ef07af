using Gorvash.Game;

namespace Gorvash.Robot;

/// <summary>Takes a picture of each screen when a player first sees it, of each line of a dialog, and of fights now and then.</summary>
sealed class Photographer : IDisposable
{
    const double Settling = .9, BetweenShotsOfAFight = 25;
    const int MostShotsOfAFight = 8;
    const string Line = "Line";

    readonly string _folder;
    readonly GameWindow _window;
    readonly Dictionary<Machine, GameLoop> _loops = [];
    readonly Dictionary<Machine, (string? Screen, double Since)> _seen = [];
    readonly List<(Machine, string)> _taken = [];
    readonly HashSet<string> _linesTaken = [];

    public Photographer(string folder, Vector2 size)
    {
        _folder = Directory.CreateDirectory(folder).FullName;
        _window = new GameWindow(new WindowOptions { Title = "Robot", Width = (int)size.X, Height = (int)size.Y, Paced = false });
    }

    /// <summary>
    /// Must be called after every step. Returns true while a new screen waits for its picture until it has stopped moving. The player must
    /// not act then.
    /// </summary>
    public bool Watch(Machine machine)
    {
        if (!machine.IsOn) return false;

        var now = machine.World.Clock.Played.TotalSeconds;
        var screen = machine.Screen;
        if (!_seen.TryGetValue(machine, out var seen) || seen.Screen != screen) seen = _seen[machine] = (screen, now);

        if (LineJustTyped(machine))
        {
            _taken.Add((machine, Line));
            Shoot(machine, $"{_taken.Count:00}-{machine.Name}-{Line}.png");
        }

        var isFight = screen == Screens.Match;
        if (screen is null || _taken.Count(shot => shot == (machine, screen)) >= (isFight ? MostShotsOfAFight : 1)) return false;
        if (now - seen.Since < (isFight ? BetweenShotsOfAFight : Settling)) return !isFight;

        _seen[machine] = (screen, now);
        _taken.Add((machine, screen));
        Shoot(machine, $"{_taken.Count:00}-{machine.Name}-{screen}.png");
        return false;
    }

    public void ShootAll(IEnumerable<Machine> machines)
    {
        foreach (var machine in machines)
            if (machine.IsOn) Shoot(machine, $"{machine.Name}.png");
    }

    /// <summary>Releases what was needed to draw a machine. Must be called before its game ends.</summary>
    public void Forget(Machine machine)
    {
        if (_loops.Remove(machine, out var loop)) loop.Dispose();
    }

    public void Dispose() => _window.Dispose();

    bool LineJustTyped(Machine machine) => machine.Texts.Exists(seen =>
        seen.Label is { Node.Name: Line } line && line.ShownLetters == line.LetterCount && _linesTaken.Add(line.Text));

    void Shoot(Machine machine, string file)
    {
        using var log = machine.CaptureLog();
        if (!_loops.TryGetValue(machine, out var loop))
            loop = _loops[machine] = new GameLoop(_window, machine.Tree, Renderers.For(machine.Tree));
        loop.ShootStill(Path.Combine(_folder, file));
    }
}
