using System.Collections.Concurrent;
using Gorvash.Sim;

namespace Gorvash.MatchView;

static class SharedStrings
{
    static readonly ConcurrentDictionary<QStringUtf8_27, string> Known = [];

    /// For the few ids that a fight asks for at every hit: the same string each time, in place of a new one.
    public static string ToSharedString(this QStringUtf8_27 id) => Known.GetOrAdd(id, static id => id.ToString());
}
