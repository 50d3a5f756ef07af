using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

public interface IWavesUIService
{
    string GetWaveName(string waveId);
}

sealed class WavesUIService(GorvashGameStaticModel gameData, Texts texts) : IWavesUIService
{
    /// <summary>Empty for waves that the game data does not have.</summary>
    public string GetWaveName(string waveId) =>
        gameData.waves.TryGetValue(waveId, out var wave) ? texts.In("UI").Get($"UI_{wave.localization_key}_NAME") : "";
}
