using System.Collections.Frozen;

namespace Gorvash.Server;

/// A table of "dynamicData" that is put together from what several players share, and not stored with any one of them.
/// Every class that derives from this is found. A sign-in sends them all, another command those that it includes in its reply.
abstract class SharedTable(string name)
{
    public static readonly FrozenDictionary<string, SharedTable> All = Discovery.All<SharedTable>().ToFrozenDictionary(table => table.Name);

    public string Name => name;

    public static IEnumerable<string> NamesIn(GameContent content) =>
        All.Values.Where(table => table.IsPartOf(content)).Select(table => table.Name);

    protected virtual bool IsPartOf(GameContent content) => true;

    public abstract object Of(Call call, Player player);
}
