using System.Text;

namespace Gorvash.Match;

/// <summary>
/// Sends an asset so large that it takes several ticks to arrive. So snapshots are also taken while an asset is only partly received.
/// </summary>
public static class Ballast
{
    public static void Send(Session session)
    {
        // Most of the asset is a JSON comment. Once the asset has arrived, it adds almost nothing to the snapshots.
        var dice = new RNGSession(1);
        var noise = string.Concat(Enumerable.Range(0, 4000).Select(_ => dice.Next(0, int.MaxValue)));
        AssetInjectionUtility.InjectAsset(session, 0, "Ballast", Encoding.UTF8.GetBytes($$"""[ /* {{noise}} */ { "$type": "Map" } ]"""));
    }
}
