using System.Buffers;
using System.Buffers.Binary;
using System.IO.Hashing;

namespace Gorvash.Lockstep;

public sealed partial class Frame
{
    /// <summary>In a snapshot the heap follows the match's fingerprint and its own length.</summary>
    const int HeapAt = sizeof(ulong) + sizeof(int);

    /// <summary>The same on every client whose match has run alike.</summary>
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

    /// <summary>For whoever saves often: the snapshot lies in the buffer until that is used again.</summary>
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
    /// Throws a `WireException` for a snapshot that is damaged or belongs to another match.
    ///
    /// A snapshot is raw memory and its offsets are believed: one that was forged on purpose can crash the process.
    /// Never load one that another player sent.
    /// </summary>
    public static Frame Load(FrameContext context, byte[] snapshot)
    {
        var frame = new Frame(context);
        frame.Load(snapshot);
        return frame;
    }

    /// <summary>Becomes the saved frame. A snapshot that is refused changes nothing.</summary>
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

    /// <summary>The frame as text, to lay beside another client's when their checksums differ.</summary>
    public unsafe string Dump() => new FrameDump(this).Write(Heap.At<byte>(_globalsOffset));
}
