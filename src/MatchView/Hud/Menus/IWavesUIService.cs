namespace Gorvash.MatchView;

public interface IWavesUIService
{
    string GetWaveName(string waveId);
}
