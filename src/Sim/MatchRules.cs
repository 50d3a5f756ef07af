namespace Gorvash.Sim;

/// <summary>Describes this game and one match of it to the lockstep framework.</summary>
public partial class MatchRules(RuntimeConfig config) : Ruleset, IMatchRules
{
    /// <summary>Reads and writes the game's assets. It creates no classes but asset classes of this assembly.</summary>
    public static AssetSerializer Assets { get; } = new(typeof(MatchRules).Assembly);

    public RuntimeConfig Config => config;
    public override int Seed => config.Seed;
    public override AssetRef<Map> Map => config.Map;
    public override LayerTable Layers => LayerConstants.Table;
    public override IEnumerable<Type> Components => ComponentSetup.Types;
    public override Type Globals => typeof(_globals_);
    public override IEnumerable<Type> Commands => CommandSetup.Types;
    public override AssetSerializer AssetSerializer => Assets;

    public override IEnumerable<SystemBase> CreateSystems() => SystemSetup.CreateSystems();

    public override void ApplyInput(Frame frame, PlayerRef player, uint input) => frame.SetPlayerInput(player, Input.FromBits(input));

    public override object ReadPlayerData(byte[] bytes) => RuntimePlayer.FromByteArray(bytes);

    public override string? Refusal(Frame frame, PlayerRef sender, Command command) => CommandGate.Refusal(frame, sender, command);
}
