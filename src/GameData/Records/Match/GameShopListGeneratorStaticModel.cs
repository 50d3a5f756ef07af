namespace Gorvash.GameData;

/// How many relics a hero is offered, and which never.
public sealed class GameShopListGeneratorStaticModel
{
    public string id = "";
    public int relics_to_create;
    public string[]? banned_relics;
}
