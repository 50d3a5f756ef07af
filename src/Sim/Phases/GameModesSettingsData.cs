namespace Gorvash.Sim;

/// <summary>The flow and the length of a match, for each game mode.</summary>
[AssetKind(241)]
public sealed class GameModesSettingsData : Asset
{
    public const string PATH = "Resources/DB/GameModes/Assets/GameModeSettingsData";

    public GameModeSetting[] Settings = [];

    /// <summary>A mode without a setting plays as the first one does.</summary>
    public GameModeSetting? FindSetting(eGameModeType mode) =>
        Array.Find(Settings, setting => setting.mode == mode) ?? Settings.FirstOrDefault();

    /// <summary>Null, with an error in the log, when the match has no settings at all.</summary>
    public static GameModeSetting? Of(Frame frame, eGameModeType mode)
    {
        var setting = frame.StaticAssets.Find<GameModesSettingsData>(PATH)?.FindSetting(mode);
        if (setting is null) Log.Error($"#Game Phases# There is no game mode setting at '{PATH}', so the match will never start.");
        return setting;
    }
}

public sealed class GameModeSetting
{
    public eGameModeType mode;
    /// <summary>The entity that carries the mode's flow graph.</summary>
    public AssetRef<EntityPrototype> entityRefPath;
    /// <summary>In seconds; 0 never times out.</summary>
    public int MatchDuration;
}
