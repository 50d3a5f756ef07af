namespace Gorvash.Sim;

/// Stops the fight but not the clock.
public sealed class Tutorial_PauseGame : Command, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame) => frame.Global.IsGamePaused = true;
}

public sealed class Tutorial_ResumeGame : Command, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame) => frame.Global.IsGamePaused = false;
}

public sealed class Tutorial_SpawnEnemyAt : Command
{
    public const string EnemyPrototypePath = "Resources/DB/Enemies/Entities/Skeleton_Tuto|EntityPrototype";

    public FPVector2 Position;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Position);
}

public sealed class Tutorial_ShopOpen : Command, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame)
    {
        if (frame.TryGetSingleton<Shop>(out var shop)) shop.Value.OpenWithForcedRelics(frame);
    }
}

public sealed class Tutorial_ShopStartTimer : Command, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame)
    {
        if (frame.TryGetSingleton<Shop>(out var shop)) shop.Value.TutorialStartTimer(frame);
    }
}

public sealed class Tutorial_DefinitiveForceReady : Command
{
    public override void Serialize(BitStream stream) { }
}

public sealed class Tutorial_DefinitiveTrigger : Command
{
    public FPVector2 Direction;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Direction);
}

public sealed class Tutorial_FirstBattleFinished : Command
{
    public const string doorSwitchId = "Door Switch 1";

    public override void Serialize(BitStream stream) { }
}
