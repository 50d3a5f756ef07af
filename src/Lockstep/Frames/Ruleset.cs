namespace Gorvash.Lockstep;

/// What a game tells the framework about itself and about one match. It must be the same on every client.
public abstract class Ruleset
{
    struct NoGlobals;

    public virtual int Seed => 0;

    public virtual AssetRef<Map> Map => default;

    public virtual LayerTable Layers => LayerTable.Empty;

    /// The game's component types, in the order that numbers them.
    public abstract IEnumerable<Type> Components { get; }

    /// The struct behind `Frame.Globals`.
    public virtual Type Globals => typeof(NoGlobals);

    /// The command classes, in the order that numbers them on the wire.
    public virtual IEnumerable<Type> Commands => [];

    /// Writes and reads the assets that are added to the running match.
    public virtual AssetSerializer AssetSerializer => AssetSerializer.BuiltIn;

    /// The top-level systems in tick order. They keep no match state: that belongs in the frame.
    public abstract IEnumerable<SystemBase> CreateSystems();

    /// Puts a slot's input bits into the frame, before the tick's systems run.
    public virtual void ApplyInput(Frame frame, PlayerRef player, uint input) { }

    /// Decodes what a player sent about itself; throws a `WireException` if it makes no sense.
    public virtual object ReadPlayerData(byte[] bytes) => bytes;

    /// Why this sender may not give this command now, or null if it may.
    public virtual string? Refusal(Frame frame, PlayerRef sender, Command command) => null;
}
