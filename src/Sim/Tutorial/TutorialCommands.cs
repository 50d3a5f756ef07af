namespace Gorvash.Sim;

/// <summary>Base class of the tutorial's commands. They affect the whole match, since a tutorial has only one player.</summary>
public abstract class TutorialCommand : GatedCommand
{
    public sealed override EntityRef? Hero => null;
}

/// <summary>Stops the fight but not the clock.</summary>
public sealed class Tutorial_PauseGame : TutorialCommand, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame) => frame.Global.IsGamePaused = true;
}

public sealed class Tutorial_ResumeGame : TutorialCommand, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame) => frame.Global.IsGamePaused = false;
}

public sealed class Tutorial_SpawnEnemyAt : TutorialCommand, IExecutableDeterministicCommand
{
    public const string EnemyPrototypePath = "Resources/DB/Enemies/Entities/Skeleton_Tuto|EntityPrototype";

    static readonly AssetRef<EntityPrototype> Prototype = AssetRef<EntityPrototype>.Static(EnemyPrototypePath);

    public FPVector2 Position;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Position);

    public void Execute(Frame frame)
    {
        if (!frame.TryFind(Prototype, out var prototype)) return;

        var enemy = Enemy.Create(frame, prototype);
        frame.Get<Enemy>(enemy).OnSpawn(frame, enemy, frame.Get<Transform2D>(enemy) with { Position = Position });
    }
}

public sealed class Tutorial_ShopOpen : TutorialCommand, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame)
    {
        if (frame.TryGetSingleton<Shop>(out var shop)) shop.Value.OpenWithForcedRelics(frame);
    }
}

public sealed class Tutorial_ShopStartTimer : TutorialCommand, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame)
    {
        if (frame.TryGetSingleton<Shop>(out var shop)) shop.Value.TutorialStartTimer(frame);
    }
}

public sealed class Tutorial_DefinitiveForceReady : TutorialCommand, IExecutableDeterministicCommand
{
    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame)
    {
        foreach (var hero in frame.With<CharacterTechniques>())
        {
            if (!frame.TryGet<DefinitiveTechnique>(frame.Get<CharacterTechniques>(hero).DefinitiveTechnique, out var technique)) return;

            technique.Value.CooldownTimer.Finish();
        }
    }
}

public sealed class Tutorial_DefinitiveTrigger : TutorialCommand, IExecutableDeterministicCommand
{
    public FPVector2 Direction;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Direction);

    public void Execute(Frame frame)
    {
        foreach (var hero in frame.With<CharacterTechniques>())
        {
            if (!frame.TryGet<DefinitiveTechnique>(frame.Get<CharacterTechniques>(hero).DefinitiveTechnique, out var technique)) return;

            technique.Value.Trigger(frame, Direction);
        }
    }
}

public sealed class Tutorial_FirstBattleFinished : TutorialCommand, IExecutableDeterministicCommand
{
    public const string doorSwitchId = "Door Switch 1";

    public override void Serialize(BitStream stream) { }

    public void Execute(Frame frame) => frame.Signals.ActivateSwitch(doorSwitchId);
}
