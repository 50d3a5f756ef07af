namespace Gorvash.GameData;

/// Heroes in the order in which they are unlocked, each with its price.
public sealed class GameHeroRoadStaticModel
{
    public string id = "";
    public string[] characters = [];
    public string[] resources = [];
    public int[] prices = [];
}
