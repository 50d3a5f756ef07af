using System.IO.Hashing;
using System.Runtime.CompilerServices;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>
/// A hash of everything that a match is made of: its configuration, its number of players and the contents of its assets. Clients whose
/// fingerprints differ would not play the same match.
/// </summary>
public static class MatchFingerprint
{
    static readonly ConditionalWeakTable<AssetDatabase, object> Known = [];

    public static ulong Of(FrameContext context)
    {
        var hash = new XxHash3(context.PlayerCount);
        hash.Append(RuntimeConfig.ToByteArray(((MatchRules)context.Rules).Config));
        hash.Append(BitConverter.GetBytes(Of(context.StaticAssets)));
        hash.Append(BitConverter.GetBytes(Of(context.DynamicAssets)));
        return hash.GetCurrentHashAsUInt64();
    }

    /// <summary>
    /// Computes a first fingerprint in the background, since that one is slow. Errors are ignored here,
    /// as they occur again when a real match is set up.
    /// </summary>
    public static void Prepare() => Task.Run(() => Of(MatchContent.BuiltIn.NewContext(new MatchRules(MatchContent.Competitive(0)), 1)));

    static ulong Of(AssetDatabase assets) =>
        (ulong)Known.GetValue(assets, static assets => XxHash3.HashToUInt64(MatchRules.Assets.Serialize(assets.All)));
}
