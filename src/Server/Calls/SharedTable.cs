namespace Gorvash.Server;

/// <summary>
/// A table of "dynamicData" that is put together from what several players share, and not stored with any one of them.
/// Every class that derives from this is found. A sign-in sends them all, another command those that it includes in its reply.
/// </summary>
abstract class SharedTable(string name)
{
    public string Name => name;

    public abstract object Of(Call call, Player player);
}
