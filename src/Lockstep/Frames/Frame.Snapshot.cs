using System.Buffers.Binary;
using System.IO.Hashing;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    /// The same on every client whose match has run alike.
    public ulong Checksum()
    {
        ulong hash = XxHash3.HashToUInt64(Heap.InUse, DynamicAssets.Fingerprint);
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            hash = XxHash3.HashToUInt64(_playerData[slot]?.Bytes, (long)hash);
            hash = XxHash3.HashToUInt64(_parcels[slot], (long)hash);
        }

        return hash;
    }

    /// Everything that another process, set up for the same match, needs to go on from this tick.
    public byte[] Save()
    {
        using var stream = new MemoryStream(Size + 1024);
        using var writer = new BinaryWriter(stream);
        writer.Write(Context.Fingerprint);
        Write(Heap.InUse);
        Write(Context.Rules.AssetSerializer.Serialize(DynamicAssets.All.Skip(Context.DynamicAssets.All.Count)));
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            Write(_playerData[slot]?.Bytes);
            Write(_parcels[slot]);
        }

        writer.Write(XxHash3.HashToUInt64(stream.GetBuffer().AsSpan(0, (int)stream.Length)));
        return stream.ToArray();

        void Write(ReadOnlySpan<byte> bytes)
        {
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
    }

    /// Throws a `WireException` for a snapshot that is damaged or belongs to another match.
    ///
    /// A snapshot is raw memory and its offsets are believed: one that was forged on purpose can crash the process.
    /// Never load one that another player sent.
    public static Frame Load(FrameContext context, byte[] snapshot)
    {
        int end = snapshot.Length - sizeof(ulong);
        if (end < sizeof(ulong)
            || XxHash3.HashToUInt64(snapshot.AsSpan(0, end)) != BinaryPrimitives.ReadUInt64LittleEndian(snapshot.AsSpan(end)))
            throw new WireException("The snapshot is damaged or cut short.");

        using var reader = new BinaryReader(new MemoryStream(snapshot, 0, end));
        if (reader.ReadUInt64() != context.Fingerprint)
            throw new WireException("The snapshot is of another match, or of a build with other components.");

        var frame = new Frame(context);
        frame.Heap.Load(Read());
        foreach (var asset in context.Rules.AssetSerializer.Deserialize(Read())) frame.AddAsset(asset);
        for (int slot = 0; slot < frame.PlayerCount; slot++)
        {
            if (Read() is { Length: > 0 } data) frame._playerData[slot] = Lockstep.PlayerData.Decode(context.Rules, data);
            frame._parcels[slot] = Read();
        }

        return frame;

        byte[] Read() => reader.ReadBytes(reader.ReadInt32());
    }

    /// The frame as text, to lay beside another client's when their checksums differ.
    public unsafe string Dump() => new FrameDump(this).Write(Heap.At<byte>(_globalsOffset));
}
