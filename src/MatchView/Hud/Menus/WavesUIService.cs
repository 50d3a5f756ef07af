using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

public interface IWavesUIService
{
    string GetWaveName(string waveId);
}

sealed class WavesUIService(GorvashGameStaticModel gameData, Texts texts) : IWavesUIService
{
    /// <summary>Returns the waves' name, or an empty string if the game data doesn't have them.</summary>
    public string GetWaveName(string waveId) =>
        gameData.waves.TryGetValue(waveId, out var wave) ? texts.In("UI").Get($"UI_{wave.localization_key}_NAME") : "";
}
