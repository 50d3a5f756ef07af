/*
 * Finds the name of a wave by its id.
 */
namespace Gorvash.Client.MatchView;

public interface IWavesUIService
{
    string GetWaveName(string waveId);
}
