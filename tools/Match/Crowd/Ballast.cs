using System.Text;

namespace Gorvash.Match;

/// <summary>An asset that takes several ticks to arrive, so that snapshots are also taken with parts half received.</summary>
public static class Ballast
{
    public static void Send(Session session)
    {
        // The weight is a comment: once it has arrived, the asset costs the snapshots next to nothing.
        var dice = new RNGSession(1);
        var noise = string.Concat(Enumerable.Range(0, 4000).Select(_ => dice.Next(0, int.MaxValue)));
        AssetInjectionUtility.InjectAsset(session, 0, "Ballast", Encoding.UTF8.GetBytes($$"""[ /* {{noise}} */ { "$type": "Map" } ]"""));
    }
}
