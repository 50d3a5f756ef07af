using System.IO.Hashing;
using System.Text;

namespace Gorvash.Lockstep;

/// <summary>
/// What all frames of one match share: constant data, and objects that aren't part of the match's state, such as the event hub.
/// </summary>
public sealed class FrameContext
{
    public const int MaxPlayers = 32;

    readonly TypeTable<object> _caches = new();

    public FrameContext(Ruleset rules, int playerCount, AssetDatabase? staticAssets = null, AssetDatabase? dynamicAssets = null)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)playerCount, (uint)MaxPlayers, nameof(playerCount));
        Rules = rules;
        PlayerCount = playerCount;
        StaticAssets = staticAssets ?? AssetDatabase.Static([]);
        DynamicAssets = dynamicAssets ?? AssetDatabase.Dynamic([]);
        Components = new ComponentRegistry(rules.Components);
        Globals = Layout.Of(rules.Globals);
        Commands = new CommandCodec(rules.Commands);
        Map = rules.Map.IsValid
            ? Find(rules.Map) ?? throw new ArgumentException($"There is no map {rules.Map}.", nameof(rules))
            : new Map();
        Systems = new SystemList(rules.CreateSystems());

        var shapes = Components.All.Select(type => type.Layout).Append(Globals).Select(layout => $"{layout.Type.Name}:{layout.Size}");
        string match = $"{string.Join(' ', shapes)} {playerCount} {rules.Seed} {Map.Id} {DynamicAssets.Fingerprint}";
        Fingerprint = XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(match));

        // Compiled now, so that a fault in the data shows at the start and no tick pays for it.
        foreach (var prototype in StaticAssets.All.Concat(DynamicAssets.All).OfType<EntityPrototype>()) prototype.BlueprintFor(this);
    }

    public Ruleset Rules { get; }
    public int PlayerCount { get; }
    public AssetDatabase StaticAssets { get; }

    /// <summary>The dynamic assets that the match starts with; `Frame.DynamicAssets` has those added since as well.</summary>
    public AssetDatabase DynamicAssets { get; }

    public Map Map { get; }
    public ComponentRegistry Components { get; }
    public SystemList Systems { get; }
    public CommandCodec Commands { get; }
    public EventHub Events { get; } = new();

    internal Layout Globals { get; }
    internal ScratchMemory Scratch { get; } = new();

    /// <summary>A hash of the match's setup, by which snapshots of other matches are recognised.</summary>
    internal ulong Fingerprint { get; }

    /// <summary>
    /// Returns the match's only object of type `T`, which is created on first use. This is for data that is derived from assets,
    /// and for caches. The object is neither copied nor saved with a frame, so no result may depend on how it was used before.
    /// </summary>
    public T Cache<T>(Func<FrameContext, T> create) where T : class => (T)(_caches[TypeIndex<T>.Value] ??= create(this));

    public T? Find<T>(AssetRef<T> reference) where T : Asset =>
        (AssetId.IsDynamic(reference.Id) ? DynamicAssets : StaticAssets).Find(reference.Id) as T;
}
