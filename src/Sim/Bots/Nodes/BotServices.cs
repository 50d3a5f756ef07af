namespace Gorvash.Sim;

/// <summary>
/// Fires the definitive technique when it is ready, if the bot's strategy allows it. A
/// patient bot waits for a target that is worth it; others aim at anything in range.
/// </summary>
public sealed class CheckDefinitiveTechniqueExecution : BTService
{
    protected override void OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        if (frame.Get<BotBehaviour>(bot).definitiveStrategy != eDefinitiveTechniqueStrategy.ALWAYS) return;

        // A bot can't fire when a player couldn't.
        ref var techniques = ref frame.Get<CharacterTechniques>(bot);
        if (!techniques.IsDefinitiveTechniqueReady(frame) || !Character.CheckCanAttack(frame, bot)) return;

        var isPatient = frame.RNG.Next() < context[BotBlackboard.Patience];
        if ((isPatient ? DefinitiveAim.AtBestTarget(frame, bot) : AtAnything(frame, bot, techniques)) is not { } aim) return;

        // Some techniques use the direction in which the hero faces.
        if (frame.Get<Character>(bot).RotateWithDefinitive) frame.Get<Transform2D>(bot).Rotation = aim.Heading;
        techniques.TriggerDefinitiveTechnique(frame, aim);
    }

    static FPVector2? AtAnything(Frame frame, EntityRef bot, in CharacterTechniques techniques)
    {
        if (!frame.Get<Detection>(bot).IsAnythingInsideRange(frame, eDetectionType.ANYTHING, out var target)) return null;

        var data = frame.Get<DefinitiveTechnique>(techniques.DefinitiveTechnique).FindData(frame);
        if (data is null || !frame.Has<Transform2D>(target)) return null;

        // In some techniques, the length of the aim sets the distance. So the technique's data has to compute the aim.
        ref var transform = ref frame.Get<Transform2D>(bot);
        var way = Lookout.PositionOf(frame, target) - transform.Position;
        return data.AimAt(frame, bot, way == default ? transform.Up : way);
    }
}

/// <summary>Now and then shows a sticker to a hero who is near.</summary>
public sealed class CheckSendSticker : BTService
{
    public FP sendStickerCooldown;
    public FP sendStickerChance;

    protected override int SlotCount => 1;

    protected override void OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        ref var timeSinceLastSticker = ref Slot(context);
        if (timeSinceLastSticker + Interval < sendStickerCooldown)
        {
            timeSinceLastSticker += Interval;
            return;
        }

        var hasAudience = frame.Get<Detection>(bot).IsAnythingInsideRange(frame, eDetectionType.ONLY_CHARACTERS, out _);
        if (!hasAudience || frame.RNG.Next() > sendStickerChance) return;

        timeSinceLastSticker = 0;
        if (frame.DynamicAssets.TryFind<StickersData>(StickersData.PATH, out var stickers))
            frame.Events.StickerSend(bot, (ushort)frame.RNG.Next(0, stickers.MaxStickerIndex + 1));
        else
            frame.LogInfo("#Bots# No sticker data found with id StickersData");
    }
}
