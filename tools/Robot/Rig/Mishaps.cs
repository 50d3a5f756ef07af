namespace Gorvash.Robot;

/// What goes wrong in a run with `--faults`: what, for whom, when and for how long is drawn from the run's seed.
sealed class Mishaps(World world, Random dice)
{
    /// A wink, a scare, and longer than any patience in the game.
    static readonly double[] Lengths = [1, 4.5, 8, 20, 70];

    /// In seconds. Some runs are harsh, and others leave most matches time to end.
    readonly double _longestPause = dice.Next(30, 300);

    bool _isOver;

    /// Lines of the log that only say what has been done to the server.
    public static bool Explain(string line) =>
        line.Contains("database or disk is full") || line.Contains("database is locked") || line.Contains("keeps") && line.Contains("locked");

    public void Begin() => world.Clock.After(TimeSpan.FromSeconds(dice.NextDouble() * _longestPause), () =>
    {
        if (_isOver) return;

        Strike();
        Begin();
    });

    /// All is well from now on.
    public void End()
    {
        _isOver = true;
        world.Backstage.Mend();
        foreach (var machine in world.Machines) Mend(machine);
    }

    static void Mend(Machine machine)
    {
        machine.IsFrozen = false;
        machine.IsDiskFull = false;
        machine.Cable.IsCut = false;
        machine.Cable.AnswersToLose = 0;
    }

    void Strike()
    {
        var machine = world.Machines[dice.Next(world.Machines.Count)];
        var length = Lengths[dice.Next(Lengths.Length)];
        var server = world.Backstage;
        switch (dice.Next(15))
        {
            case 0 or 1:
                Tell($"{machine.Name} is killed and started again");
                world.Restart(machine);
                break;
            case 2:
                Tell($"{machine.Name} is killed, and stays away for {length} s");
                world.Restart(machine);
                For(length, () => machine.IsFrozen = true, () => machine.IsFrozen = false);
                break;
            case 3 or 4:
                Tell($"{machine.Name} stands still for {length} s");
                For(length, () => machine.IsFrozen = true, () => machine.IsFrozen = false);
                break;
            case 5 or 6:
                Tell($"the line of {machine.Name} is cut for {length} s");
                For(length, () => machine.Cable.IsCut = true, () => machine.Cable.IsCut = false);
                break;
            case 7 or 8:
                machine.Cable.AnswersToLose = dice.Next(1, 4);
                Tell($"{machine.Name} never gets the next {machine.Cable.AnswersToLose} answers");
                break;
            case 9:
                machine.ClockBehind = TimeSpan.FromMinutes(dice.Next(-300, 300));
                Tell($"{machine.Name} starts again with a clock that is {machine.ClockBehind.TotalMinutes} min behind");
                world.Restart(machine);
                break;
            case 10 when server.IsWell:
                var isKilled = dice.Next(2) == 0;
                Tell($"the server is {(isKilled ? "killed" : "stopped")}, and comes back after {length} s");
                For(length, () => server.Stop(isKilled), server.Mend);
                break;
            case 11 when server.IsWell:
                var isFull = dice.Next(2) == 0;
                Tell($"the server's disk is {(isFull ? "full" : "locked")} for {length} s");
                For(length, isFull ? server.FillDisk : server.LockFile, server.Mend);
                break;
            case 12 when server.IsWell:
                Tell($"the server stands still for {length} s");
                For(length, () => server.Host.IsFrozen = true, server.Mend);
                break;
            case 13 when server.IsWell:
                Tell($"everything stands still for {length} s");
                For(length, () => FreezeAll(true), () => FreezeAll(false));
                break;
            case 14:
                Tell($"the disk of {machine.Name} is full for {length} s");
                For(length, () => machine.IsDiskFull = true, () => machine.IsDiskFull = false);
                break;
        }
    }

    /// As when server and players are on one computer, and that is put to sleep.
    void FreezeAll(bool isFrozen)
    {
        world.Backstage.Host.IsFrozen = isFrozen;
        foreach (var machine in world.Machines) machine.IsFrozen = isFrozen;
    }

    void For(double seconds, Action begin, Action end)
    {
        begin();
        world.Clock.After(TimeSpan.FromSeconds(seconds), end);
    }

    void Tell(string what) => world.Findings.NoteAction($"MISHAP: {what}");
}
