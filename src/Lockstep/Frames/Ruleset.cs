namespace Gorvash.Lockstep;

/// <summary>What a game tells the framework about itself and about one match. It must be the same on every client.</summary>
public abstract class Ruleset
{
    struct NoGlobals;

    public virtual int Seed => 0;

    public virtual AssetRef<Map> Map => default;

    public virtual LayerTable Layers => LayerTable.Empty;

    /// <summary>The game's component types. Their order determines their ids.</summary>
    public abstract IEnumerable<Type> Components { get; }

    /// <summary>The struct behind `Frame.Globals`.</summary>
    public virtual Type Globals => typeof(NoGlobals);

    /// <summary>The command classes. Their order determines the numbers by which commands are identified on the network.</summary>
    public virtual IEnumerable<Type> Commands => [];

    /// <summary>Writes and reads the assets that are added to the running match.</summary>
    public virtual AssetSerializer AssetSerializer => AssetSerializer.BuiltIn;

    /// <summary>The top-level systems in tick order. They keep no match state: that belongs in the frame.</summary>
    public abstract IEnumerable<SystemBase> CreateSystems();

    /// <summary>Puts a slot's input bits into the frame, before the tick's systems run.</summary>
    public virtual void ApplyInput(Frame frame, PlayerRef player, uint input) { }

    /// <summary>Decodes what a player sent about itself; throws a `WireException` if it makes no sense.</summary>
    public virtual object ReadPlayerData(byte[] bytes) => bytes;

    /// <summary>Why this sender may not give this command now, or null if it may.</summary>
    public virtual string? Refusal(Frame frame, PlayerRef sender, Command command) => null;
}
