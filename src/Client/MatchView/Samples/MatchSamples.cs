using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.MatchView;

/// The game itself.
public sealed class MatchSample : ISample
{
    public string Name => "match";
    public float ShotAfter => 4;

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") { new QuickMatch() });
}

/// A real match in which a pilot steers the player's hero too.
public sealed class FightSample : ISample
{
    public string Name => "fight";
    public float ShotAfter => 10;

    public void Build(Scene scene) => scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot() } });
}

/// The load that the measures are taken under: four heroes who don't fall, among fifty foes.
public sealed class CrowdSample : ISample
{
    public string Name => "crowd";
    public float ShotAfter => 12;

    public void Build(Scene scene) =>
        scene.Add(new Node("QuickMatch") { new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) } });
}
