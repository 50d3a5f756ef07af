using Gorvash.Economy;

namespace Gorvash.Robot;

/// <summary>What goes wrong in a run with `--faults`: what, for whom, when and for how long is drawn from the run's seed.</summary>
sealed class Mishaps(World world, Random dice)
{
    /// <summary>
    /// How long a fault can last, in seconds. Games must not notice the first two, and the last is longer than any timeout in the game.
    /// </summary>
    static readonly double[] Lengths = [1, 4.5, 8, 20, 70];

    /// <summary>
    /// How wrong a clock can be, in minutes: slightly off, in another time zone, off by a day, and reset since the computer's battery was
    /// empty.
    /// </summary>
    static readonly int[] WrongTimes = [3, 5 * 60, 26 * 60, 50 * 24 * 60];

    /// <summary>
    /// Calls after which the server can be killed: those that pay, and any call at all, such as the one that creates an account. An empty
    /// path fits every call.
    /// </summary>
    static readonly string[] DeadlyCalls = [Wire.EndMatch.Path, Wire.EndMatch.Path, Wire.Login.Path, ""];

    /// <summary>
    /// The longest pause between two faults, in seconds. It differs between runs: some have many faults, others leave most matches time to
    /// end.
    /// </summary>
    readonly double _longestPause = dice.Next(30, 300);

    /// <summary>When each fault ends. A short fault doesn't end a longer one of the same kind.</summary>
    readonly Dictionary<string, TimeSpan> _ends = [];

    bool _isOver;

    Backstage Server => world.Backstage;

    /// <summary>Starts the faults, which then go on at random. The first one comes within the given number of seconds.</summary>
    public void Begin(double? within = null) => world.Clock.After(TimeSpan.FromSeconds(dice.NextDouble() * (within ?? _longestPause)), () =>
    {
        if (_isOver) return;

        Strike();
        Begin();
    });

    /// <summary>Ends all faults for good. Only the players' clocks stay as they are.</summary>
    public void End()
    {
        _isOver = true;
        Server.Spare();
        Server.Mend();
        Server.Host.ClockBehind = TimeSpan.Zero;
        foreach (var machine in world.Machines)
        {
            machine.IsFrozen = false;
            machine.IsHung = false;
            machine.DiskTrouble = DiskTrouble.None;
            machine.Cable.IsCut = false;
            machine.Cable.AnswersToLose = 0;
        }
    }

    void Strike()
    {
        var machine = world.Machines[dice.Next(world.Machines.Count)];
        var length = Lengths[dice.Next(Lengths.Length)];
        var isOther = dice.Next(2) == 0;
        switch (dice.Next(18))
        {
            case 0 or 1:
                Tell($"{machine.Name} is killed and started again");
                world.Restart(machine);
                break;
            case 2:
                Tell($"{machine.Name} is killed, and stays away");
                world.Restart(machine);
                StandStill(machine, length);
                break;
            case 3 or 4:
                StandStill(machine, length);
                break;
            case 5:
                For(length, $"the game of {machine.Name} hangs", () => machine.IsHung = true, () => machine.IsHung = false);
                break;
            case 6 or 7:
                For(length, $"the line of {machine.Name} is cut", () => machine.Cable.IsCut = true, () => machine.Cable.IsCut = false);
                break;
            case 8 or 9:
                machine.Cable.AnswersToLose = dice.Next(1, 4);
                Tell($"{machine.Name} never gets the next {machine.Cable.AnswersToLose} answers");
                break;
            case 10:
                machine.ClockBehind = WrongTime();
                var andMore = isOther ? ", and it starts again" : "";
                Tell($"the clock of {machine.Name} is {machine.ClockBehind.TotalMinutes} min behind{andMore}");
                if (isOther) world.Restart(machine);
                break;
            case 11:
                var trouble = isOther ? DiskTrouble.Full : DiskTrouble.Locked;
                For(length, $"the disk of {machine.Name} is {trouble}",
                    () => machine.DiskTrouble = trouble, () => machine.DiskTrouble = DiskTrouble.None);
                break;
            case 12 when Server.IsWell:
                For(length, isOther ? "the server is stopped" : "the server is killed", isOther ? Server.Stop : Server.Kill, Server.Mend);
                break;
            case 13 or 14 when Server.IsWell:
                var call = DeadlyCalls[dice.Next(DeadlyCalls.Length)];
                Tell($"the server will be killed before it has answered the next call to '{call}'");
                Server.KillAfterNext(call, () => For(length, "the server has been killed", () => { }, Server.Mend));
                break;
            case 15 when Server.IsWell:
                For(length, $"the server's disk is {(isOther ? "full" : "locked")}",
                    isOther ? Server.FillDisk : Server.LockFile, Server.Mend);
                break;
            case 16 when Server.IsWell:
                StandStill(length);
                if (!isOther) break;

                // This is as if the server and the players were on one computer, and that was put to sleep.
                foreach (var each in world.Machines) StandStill(each, length);
                break;
            case 17:
                var behind = WrongTime();
                For(length, $"the server's clock is {behind.TotalMinutes} min behind",
                    () => Server.Host.ClockBehind = behind, () => Server.Host.ClockBehind = TimeSpan.Zero);
                break;
        }
    }

    TimeSpan WrongTime() => TimeSpan.FromMinutes(WrongTimes[dice.Next(WrongTimes.Length)] * (dice.Next(2) == 0 ? 1 : -1));

    void StandStill(double seconds) =>
        For(seconds, "the server stands still", () => Server.Host.IsFrozen = true, () => Server.Host.IsFrozen = false);

    void StandStill(Machine machine, double seconds) =>
        For(seconds, $"{machine.Name} stands still", () => machine.IsFrozen = true, () => machine.IsFrozen = false);

    void For(double seconds, string trouble, Action begin, Action end)
    {
        Tell($"{trouble} for {seconds} s");
        var length = TimeSpan.FromSeconds(seconds);
        if (_ends.GetValueOrDefault(trouble) < world.Clock.Played + length) _ends[trouble] = world.Clock.Played + length;
        begin();
        world.Clock.After(length, () =>
        {
            if (!_isOver && world.Clock.Played >= _ends[trouble]) end();
        });
    }

    void Tell(string what)
    {
        var playing = world.Machines.Count(machine => machine is { IsOn: true, IsInMatch: true });
        if (playing > 0) what += $", with {playing} in a match";
        world.Findings.Mishaps.Add(what);
        world.Findings.NoteAction($"MISHAP: {what}");
    }
}
