using System.Net;

namespace Gorvash.Server;

/// <summary>Counts each address's calls of commands that have a limit per minute. This machine's own calls are not counted.</summary>
sealed class AddressLimits(TimeProvider clock)
{
    readonly Dictionary<(Command, IPAddress), int> _counts = [];
    long _minute;

    public bool Admits(Command command, IPAddress? address)
    {
        if (command.MostInAMinute is not { } most || address is null || IPAddress.IsLoopback(address)) return true;

        var minute = clock.GetUtcNow().ToUnixTimeSeconds() / 60;
        lock (_counts)
        {
            if (minute != _minute) _counts.Clear();
            _minute = minute;
            return (_counts[(command, address)] = _counts.GetValueOrDefault((command, address)) + 1) <= most;
        }
    }
}
