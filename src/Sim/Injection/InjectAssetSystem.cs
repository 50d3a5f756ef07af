using System.IO.Compression;

namespace Gorvash.Sim;

/// <summary>Sends one part of a compressed asset that a player adds to the match.</summary>
public sealed class InjectAssetCommand : GatedCommand, ICarriesText
{
    public const int MAX_PART_SIZE = 4096;

    public string? Path;
    public byte[]? Data;
    /// <summary>Counted from 1.</summary>
    public byte PartNumber;
    public byte Parts;

    string? ICarriesText.Text => Path;

    public override EntityRef? Hero => null;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Path);
        stream.Serialize(ref Data);
        stream.Serialize(ref PartNumber);
        stream.Serialize(ref Parts);
    }
}

/// <summary>
/// Puts together the assets that players send in parts, and adds them to the match.
///
/// The parts received so far are kept in the sender's `Frame.Parcel`, so a snapshot contains them. They follow a header with the
/// number of parts and the asset's path. If anything is wrong with an asset, the sender's parts are dropped and the match goes on.
/// </summary>
public sealed class InjectAssetSystem : SystemBase, ISignalOnMapChanged
{
    public const int MaxUnpackedSize = 1 << 20;

    /// <summary>Refused assets count too, since every client has to unpack them within a tick.</summary>
    public const int MaxAssetsPerPlayer = 16;

    public const int MaxSkillsPerHero = 128;

    /// <summary>
    /// Accepts only the classes that players may send. Rules find their data by name,
    /// so any other class would let a player bring skills or shops of their own.
    /// </summary>
    static readonly AssetSerializer Injectable = new([typeof(CharacterData), typeof(Map)]);

    public void OnMapChanged(Frame frame, AssetRef<Map> previous) => frame.LogInfo($"Map changed from {previous.Id} to {frame.Map.Id}");

    public override void Tick(Frame frame)
    {
        if (!frame.IsVerified) return;

        for (var slot = 0; slot < frame.PlayerCount; slot++)
        {
            if (frame.CommandOf(slot) is not InjectAssetCommand part) continue;

            try
            {
                Receive(frame, slot, part);
            }
            catch (WireException failure)
            {
                frame.SetParcel(slot, []);
                Log.Error($"#Assets# Refused '{part.Path}' of player {slot}: {failure.Message}");
            }
        }
    }

    static void Receive(Frame frame, int slot, InjectAssetCommand part)
    {
        frame.LogInfo($"Received InjectAssetCommand: {part.Path} {part.PartNumber}/{part.Parts} - {part.Data?.Length}");
        QStringUtf8_27 path = part.Path;
        byte[] head = [part.Parts, (byte)path.ByteCount, .. path.Span];
        var received = part.PartNumber == 1 ? head : frame.Parcel(slot);
        var isLast = part.PartNumber == part.Parts;

        if (path.IsEmpty) throw new WireException("It has no path.");
        if (part.PartNumber > part.Parts || !received.StartsWith(head)
            || received.Length - head.Length != (part.PartNumber - 1) * InjectAssetCommand.MAX_PART_SIZE)
            throw new WireException($"Part {part.PartNumber} of {part.Parts} doesn't follow the parts before it.");
        if (part.Data is not { Length: > 0 and <= InjectAssetCommand.MAX_PART_SIZE } || !isLast
            && part.Data.Length != InjectAssetCommand.MAX_PART_SIZE)
            throw new WireException($"Part {part.PartNumber} of {part.Parts} has {part.Data?.Length ?? 0} bytes.");

        byte[] joined = [.. received, .. part.Data];
        frame.SetParcel(slot, isLast ? [] : joined);
        if (!isLast) return;

        ref var sent = ref frame.Global.InjectedAssets[slot];
        if (sent == MaxAssetsPerPlayer) throw new WireException($"A player may send {MaxAssetsPerPlayer} assets at most.");
        sent++;
        Add(frame, slot, path, Unpack(joined[head.Length..]));
    }

    static Asset Unpack(byte[] packed)
    {
        using var gzip = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        using var unpacked = new MemoryStream();
        var chunk = new byte[InjectAssetCommand.MAX_PART_SIZE];
        try
        {
            for (int read; (read = gzip.Read(chunk)) > 0;)
            {
                if (unpacked.Length + read > MaxUnpackedSize) throw new WireException($"It unpacks to more than {MaxUnpackedSize} bytes.");
                unpacked.Write(chunk, 0, read);
            }
        }
        catch (InvalidDataException failure)
        {
            throw new WireException("It can't be unpacked.", failure);
        }

        return Injectable.Deserialize(unpacked.ToArray()).FirstOrDefault() ?? throw new WireException("It holds no asset.");
    }

    static void Add(Frame frame, int slot, QStringUtf8_27 path, Asset asset)
    {
        asset.Path = path;
        if (frame.TryFindDynamic<Asset>(path, out _))
        {
            Log.Error("Asset with path " + asset.Path + " aleady exists in Dynamic DB");
            return;
        }

        // An asset under another player's path would keep that player's hero out of the match.
        if (asset.Path.StartsWith(CharacterConstants.PLAYER_PREFIX, StringComparison.Ordinal)
            && asset.Path != CharacterConstants.GetPlayerId(slot))
            throw new WireException("That path belongs to another slot.");
        if (asset is CharacterData hero) CheckHero(frame, slot, hero);

        frame.AddAsset(asset);
        frame.Signals.OnDynamicAssetInjected(path, slot);
    }

    /// <summary>
    /// Refuses a hero that the rules can't accept. The values of its stats need no check, since each
    /// stat has limits. But every stat must be there, since a missing one would escape its limits.
    /// </summary>
    static void CheckHero(Frame frame, int slot, CharacterData hero)
    {
        if (frame.Global.HeroSlots.Contains(slot)) throw new WireException("The slot has had its hero already.");
        if (hero.SkillTreeIds.Count > MaxSkillsPerHero) throw new WireException($"A hero may bring {MaxSkillsPerHero} skills at most.");
        if (!hero.InitialStatValues.Select(stat => stat.Type).Order().SequenceEqual(Enum.GetValues<EStatType>()))
            throw new WireException("A hero must bring every stat, and each once.");
    }
}
