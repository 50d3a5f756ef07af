using System.Buffers;
using System.Buffers.Binary;
using System.IO.Hashing;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    /// <summary>Offset of the heap in a snapshot, after the match's fingerprint and the length of the heap.</summary>
    const int HeapAt = sizeof(ulong) + sizeof(int);

    /// <summary>Returns a hash of the match's state. It is the same on all clients whose matches have run identically.</summary>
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

    /// <summary>Everything that another process, set up for the same match, needs to go on from this tick.</summary>
    public byte[] Save() => Save(new ArrayBufferWriter<byte>()).ToArray();

    /// <summary>
    /// Writes a snapshot to a buffer that can be reused, for callers that save often. The result is valid
    /// until the buffer is used again.
    /// </summary>
    public ReadOnlySpan<byte> Save(ArrayBufferWriter<byte> buffer)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        Write(Context.Rules.AssetSerializer.Serialize(DynamicAssets.All.Skip(Context.DynamicAssets.All.Count)));
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            Write(_playerData[slot]?.Bytes);
            Write(_parcels[slot]);
        }

        // The heap is nearly all of it, so it is copied only once.
        int end = HeapAt + Size + (int)stream.Length;
        var snapshot = buffer.GetSpan(end + sizeof(ulong))[..(end + sizeof(ulong))];
        BinaryPrimitives.WriteUInt64LittleEndian(snapshot, Context.Fingerprint);
        BinaryPrimitives.WriteInt32LittleEndian(snapshot[sizeof(ulong)..], Size);
        Heap.InUse.CopyTo(snapshot[HeapAt..]);
        stream.GetBuffer().AsSpan(0, (int)stream.Length).CopyTo(snapshot[(HeapAt + Size)..]);
        BinaryPrimitives.WriteUInt64LittleEndian(snapshot[end..], XxHash3.HashToUInt64(snapshot[..end]));
        return snapshot;

        void Write(ReadOnlySpan<byte> bytes)
        {
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
    }

    /// <summary>
    /// Creates a frame from a snapshot. Throws a `WireException` if the snapshot is damaged or belongs to another match.
    ///
    /// A snapshot is raw memory, and its offsets are not checked, so one that was forged on purpose can crash the process. Never
    /// load a snapshot that another player sent.
    /// </summary>
    public static Frame Load(FrameContext context, byte[] snapshot)
    {
        var frame = new Frame(context);
        frame.Load(snapshot);
        return frame;
    }

    /// <summary>Replaces the state of this frame with that of a snapshot. If the snapshot is refused, nothing changes.</summary>
    internal void Load(ReadOnlySpan<byte> snapshot)
    {
        int end = snapshot.Length - sizeof(ulong);
        if (end < HeapAt || XxHash3.HashToUInt64(snapshot[..end]) != BinaryPrimitives.ReadUInt64LittleEndian(snapshot[end..]))
            throw new WireException("The snapshot is damaged or cut short.");

        if (BinaryPrimitives.ReadUInt64LittleEndian(snapshot) != Context.Fingerprint)
            throw new WireException("The snapshot is of another match, or of a build with other components.");

        int size = BinaryPrimitives.ReadInt32LittleEndian(snapshot[sizeof(ulong)..]);
        using var reader = new BinaryReader(new MemoryStream(snapshot[(HeapAt + size)..end].ToArray()));
        var assets = Context.Rules.AssetSerializer.Deserialize(Read());
        var playerData = new PlayerData?[PlayerCount];
        var parcels = new byte[PlayerCount][];
        for (int slot = 0; slot < PlayerCount; slot++)
        {
            if (Read() is { Length: > 0 } data) playerData[slot] = Lockstep.PlayerData.Decode(Context.Rules, data);
            parcels[slot] = Read();
        }

        Heap.Load(snapshot.Slice(HeapAt, size));
        Physics.ForgetColliders();
        IsVerified = true;
        IsIncomplete = false;
        DynamicAssets = Context.DynamicAssets;
        foreach (var asset in assets) AddAsset(asset);
        _playerData = playerData;
        _parcels = parcels;

        byte[] Read() => reader.ReadBytes(reader.ReadInt32());
    }

    /// <summary>Returns the frame as text, to compare it with that of another client when their checksums differ.</summary>
    public unsafe string Dump() => new FrameDump(this).Write(Heap.At<byte>(_globalsOffset));
}
