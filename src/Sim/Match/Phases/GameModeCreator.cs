namespace Gorvash.Sim;

public static class GameModeCreator
{
    /// Creates the entity whose state machine leads the match from its start to its end.
    public static void CreateHFSM(Frame frame, eGameModeType mode)
    {
        if (GameModesSettingsData.Of(frame, mode) is { } setting) frame.Create(setting.entityRefPath);
    }
}
