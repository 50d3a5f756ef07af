namespace Gorvash.GameData;

/// One of the local matches that teach a new player.
public sealed class GameOnboardingLocalMatchStaticModel
{
    public string id = "";
    public int index;
    public string[]? rewards;
    public string? wave;
}
