namespace Gorvash.Server;

/// <summary>
/// A table of "dynamicData" that is built from data that several players share, such as friendships, and not stored with any one
/// player. Every class that derives from this is found by reflection. A sign-in sends all of these tables, other commands only
/// those that they include.
/// </summary>
abstract class SharedTable(string name)
{
    public string Name => name;

    public abstract object Of(Call call, Player player);
}
