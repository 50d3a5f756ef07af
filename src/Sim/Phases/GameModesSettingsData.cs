namespace Gorvash.Sim;

/// <summary>The flow and the length of a match, for each game mode.</summary>
[AssetKind(241)]
public sealed class GameModesSettingsData : Asset
{
    public const string PATH = "Resources/DB/GameModes/Assets/GameModeSettingsData";

    static readonly AssetRef<GameModesSettingsData> Reference = AssetRef<GameModesSettingsData>.Static(PATH);

    public GameModeSetting[] Settings = [];

    /// <summary>Returns the setting of the mode, or the first setting if the mode has none.</summary>
    public GameModeSetting? FindSetting(eGameModeType mode) =>
        Array.Find(Settings, setting => setting.mode == mode) ?? Settings.FirstOrDefault();

    /// <summary>Returns the setting of the mode. Null, with an error in the log, if the match has no settings at all.</summary>
    public static GameModeSetting? Of(Frame frame, eGameModeType mode)
    {
        var setting = frame.TryFind(Reference, out var settings) ? settings.FindSetting(mode) : null;
        if (setting is null) Log.Error($"#Game Phases# There is no game mode setting at '{PATH}', so the match will never start.");
        return setting;
    }
}

public sealed class GameModeSetting
{
    public eGameModeType mode;
    /// <summary>Prototype of the entity with the mode's state machine.</summary>
    public AssetRef<EntityPrototype> entityRefPath;
    /// <summary>In seconds. With 0, the match has no time limit.</summary>
    public int MatchDuration;
}
