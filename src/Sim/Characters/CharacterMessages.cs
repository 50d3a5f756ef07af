namespace Gorvash.Sim;

public interface ISignalOnSpawnCharacter : ISignal
{
    void OnSpawnCharacter(Frame frame, EntityRef character);
}

[Event(9)]
public readonly partial record struct EventCharacterSpawned(EntityRef character);

[Event(26, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByEnemy(PlayerRef target);

[Event(27, Synced = true)]
public readonly partial record struct EventPlayerDefeatedByPlayer(PlayerRef target, PlayerRef sourceOfLastDamage);

[Event(37)]
public readonly partial record struct EventStickerSend(EntityRef character, int stickerIndex);
