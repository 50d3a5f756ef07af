namespace Gorvash.Sim;

/// A place where boosters appear.
[FrameData(631)]
public partial struct BoosterSpawner : IComponent
{
    public const string PrototypeFolder = "Resources/DB/Boosters/";

    public EntityRef Self;

    public readonly void SpawnBooster(Frame frame, QStringUtf8_27 name)
    {
        if (frame.FindPrototype(PrototypeFolder, name) is not { } prototype)
        {
            if (frame.IsVerified) Log.Error($"#Boosters# There is no prototype '{name}' in {PrototypeFolder}. Check the map's boosters.");
            return;
        }

        var booster = frame.Create(prototype);
        frame.Get<Transform2D>(booster).Position = frame.Get<Transform2D>(Self).Position;
        frame.Get<Booster>(booster).Initialize(frame, Self);
        frame.Events.BoosterSpawnerOnCooldown(Self, isOnCooldown: false);
    }

    /// The spawner is empty; it shows whether another booster is still to come.
    public readonly void StartBoosterCooldown(Frame frame)
    {
        if (frame.TryGetSingleton<BoosterSpawnersManager>(out var manager))
            frame.Events.BoosterSpawnerOnCooldown(Self, !manager.Value.HasSpawnedAllBoosters(frame));
    }
}
