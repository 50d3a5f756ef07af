using System.IO.Compression;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>An online match that went wrong, as one client saw it: enough to play it again, and that client's last frame as text.</summary>
public sealed record DivergenceFile(RuntimeConfig Config, int Players, IReadOnlyList<Asset> DynamicAssets, MatchRecord Record, string Dump)
{
    const string Heading = "Gorvash match 1";

    public static DivergenceFile Of(OnlineSession session)
    {
        var context = session.Context;
        var config = ((MatchRules)context.Rules).Config;
        return new(config, context.PlayerCount, context.DynamicAssets.All, session.Record, session.Verified.Dump());
    }

    /// <exception cref="IOException"/>
    /// <exception cref="InvalidDataException"/>
    public static DivergenceFile Read(string path)
    {
        using var reader = new BinaryReader(new GZipStream(File.OpenRead(path), CompressionMode.Decompress));
        if (reader.ReadString() != Heading) throw new InvalidDataException($"{path} is not the record of a match.");

        var config = RuntimeConfig.FromByteArray(ReadBytes());
        return new(config, reader.ReadInt32(), MatchRules.Assets.Deserialize(ReadBytes()), MatchRecord.Read(reader), reader.ReadString());

        byte[] ReadBytes() => reader.ReadBytes(reader.ReadInt32());
    }

    /// <summary>Writes the match to a file in the folder, and returns the file's path.</summary>
    public string WriteTo(string folder)
    {
        var path = Path.Combine(Directory.CreateDirectory(folder).FullName, $"divergence-{Config.Seed}.match");
        using var writer = new BinaryWriter(new GZipStream(File.Create(path), CompressionLevel.Fastest));
        writer.Write(Heading);
        WriteBytes(RuntimeConfig.ToByteArray(Config));
        writer.Write(Players);
        WriteBytes(MatchRules.Assets.Serialize(DynamicAssets));
        Record.Write(writer);
        writer.Write(Dump);
        return path;

        void WriteBytes(byte[] bytes)
        {
            writer.Write(bytes.Length);
            writer.Write(bytes);
        }
    }

    /// <summary>
    /// Plays the match again, with the arenas and the rules of this build, and gives its last frame as text.
    /// `FirstDifference` is the first tick whose checksum is not the one that the client had.
    /// </summary>
    public (int? FirstDifference, string Dump) Replay()
    {
        var context = new FrameContext(new MatchRules(Config), Players, SimContent.Load(), AssetDatabase.Dynamic(DynamicAssets));
        using var session = Record.Replay(context);
        int? firstDifference = null;
        foreach (var checksum in Record.Checksums)
        {
            session.Step(RelayLink.ChecksumInterval);
            if (session.Verified.Checksum() != checksum) firstDifference ??= session.Verified.Number;
        }

        session.Step(Record.Ticks - session.Verified.Number);
        return (firstDifference, session.Verified.Dump());
    }
}
