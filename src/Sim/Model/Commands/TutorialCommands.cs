/*
 * Defines the tutorial's orders and their wire form. Where `Serialize` is empty, the command's
 * type is the whole message; the others send one vector, a position or a direction.
 */
namespace Gorvash.Sim;

public sealed partial class Tutorial_PauseGame : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed partial class Tutorial_ResumeGame : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed partial class Tutorial_SpawnEnemyAt : Command
{
    /// <summary>
    /// Not serialized: the sender picks the place through `Position`, but not the enemy.
    /// </summary>
    public const string EnemyPrototypePath = "Resources/DB/Enemies/Entities/Skeleton_Tuto|EntityPrototype";

    public FPVector2 Position;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Position);
}

public sealed partial class Tutorial_ShopOpen : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed partial class Tutorial_ShopStartTimer : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed partial class Tutorial_DefinitiveForceReady : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed partial class Tutorial_DefinitiveTrigger : Command
{
    public FPVector2 Direction;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Direction);
}

public sealed partial class Tutorial_FirstBattleFinished : Command
{
    /// <summary>
    /// A constant outside the payload, so changing it alters no bytes on the wire.
    /// </summary>
    public const string doorSwitchId = "Door Switch 1";

    public override void Serialize(BitStream stream) { }
}
