namespace Gorvash.Sim;

/// <summary>What every client must agree on before a match starts.</summary>
public sealed class RuntimeConfig
{
    public int Seed;
    public AssetRef<Map> Map;
    public AssetRef<SimulationConfig> SimulationConfig;
    public FP RoomFillInterval = 2;
    public bool FillWithBots;
    public int BotsAmount;
    /// <summary>The first slot that a bot takes. Other bots take the slots after it.</summary>
    public int FirstBotIndex;
    public eGameModeType GameModeSelected = eGameModeType.COMPETITIVE;
    public bool IsInEngineEditor;

    public static byte[] ToByteArray(RuntimeConfig config) => config.Serialize(BitStream.Writer()).ToArray();

    /// <summary>Throws a `WireException` for bytes that are cut short.</summary>
    public static RuntimeConfig FromByteArray(byte[] bytes)
    {
        var config = new RuntimeConfig();
        config.Serialize(BitStream.Reader(bytes));
        return config;
    }

    public string Dump() => $"\nSeed: {Seed}\nMap.Guid: {Map.Id}\nSimulationConfig.Guid: {SimulationConfig.Id}\n";

    BitStream Serialize(BitStream stream)
    {
        var mode = (int)GameModeSelected;
        stream.Serialize(ref Seed);
        stream.Serialize(ref Map);
        stream.Serialize(ref SimulationConfig);
        stream.Serialize(ref RoomFillInterval);
        stream.Serialize(ref FillWithBots);
        stream.Serialize(ref BotsAmount);
        stream.Serialize(ref FirstBotIndex);
        stream.Serialize(ref mode);
        stream.Serialize(ref IsInEngineEditor);
        GameModeSelected = (eGameModeType)mode;
        return stream;
    }
}

/// <summary>The kinds of match.</summary>
public enum eGameModeType
{
    TUTORIAL = 0,
    ONBOARDING = 1,
    COMPETITIVE = 2,
}

/// <summary>Technical settings of a match: scenes, threads, memory and checksums. Nothing reads them at present.</summary>
public sealed class SimulationConfig : Asset
{
    /// <summary>What the client does with its scene when the map changes.</summary>
    public AutoLoadSceneFromMapMode AutoLoadSceneFromMap = AutoLoadSceneFromMapMode.UnloadPreviousSceneThenLoad;
    public int ThreadCount = 2;
    public int HeapPageShift = 15;
    public int HeapPageCount = 256;
    public FP ChecksumSnapshotHistoryLengthSeconds = 3;

    public enum AutoLoadSceneFromMapMode
    {
        Disabled = 0,
        UnloadPreviousSceneThenLoad = 2,
    }
}

/// <summary>The part of `MatchRules` that all rules can use. They can't refer to the class itself, because it depends on them.</summary>
public interface IMatchRules
{
    RuntimeConfig Config { get; }
}
