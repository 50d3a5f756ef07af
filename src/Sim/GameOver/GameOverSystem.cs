namespace Gorvash.Sim;

/// <summary>Tells each player when the match is over for them, and removes the defeated.</summary>
public sealed class GameOverSystem : SignalSystem, ISignalOnEntityDefeated, ISignalOnGameOver, ISignalOnShopOpen
{
    public void OnShopOpen(Frame frame, ushort phase)
    {
        if (phase == 0 && frame.TryGetSingleton<PlayerPositions>(out var positions)) positions.Value.Initialize(frame);
    }

    /// <summary>Destroys the defeated entity. This system receives the signal last, so all others can still read the entity.</summary>
    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
    {
        if (frame.Has<Character>(target)) GenerateGameOverEventsFromDefeatCharacter(frame, target);
        if (frame.TryGetSingleton<PlayerPositions>(out var positions)) positions.Value.OnPlayerDefeated(frame, target);
        frame.Destroy(target);
    }

    /// <summary>Ends the match when the clock has run out. This happens even if the last remaining hero has already won.</summary>
    public void OnGameOver(Frame frame)
    {
        var living = Living(frame);
        PlayerPositions.SortByPoints(frame, living);
        foreach (var hero in living)
            frame.Events.GameOver(InfoOf(frame, hero) with { PlayerEntityRef = EntityRef.None }, GameOverReason.TimeOut);
        frame.Global.IsGameOver = true;
    }

    static void GenerateGameOverEventsFromDefeatCharacter(Frame frame, EntityRef defeated)
    {
        if (Living(frame) is [var last])
        {
            frame.Events.GameOver(InfoOf(frame, last), GameOverReason.AllCharactersDead);
            frame.Global.IsGameOver = true;
        }
        frame.Events.GameOver(InfoOf(frame, defeated), GameOverReason.CharacterDead);
    }

    static Span<EntityRef> Living(Frame frame)
    {
        var heroes = frame.Scratch<EntityRef>(frame.Count<PlayerLink>());
        var count = 0;
        foreach (var hero in frame.With<PlayerLink, Health>())
        {
            if (!frame.Get<Health>(hero).IsDead) heroes[count++] = hero;
        }
        return heroes[..count];
    }

    static PlayerInfoOnGameOver InfoOf(Frame frame, EntityRef hero) => new()
    {
        PlayerIndex = frame.Get<PlayerLink>(hero).PlayerRef,
        Points = PlayerPositions.AmountOf(frame, hero, eGameplayCurrencyType.POINTS),
        Souls = PlayerPositions.AmountOf(frame, hero, eGameplayCurrencyType.SOULS),
        PlayerEntityRef = hero,
    };
}

/// <summary>Why a match ended for a player.</summary>
public enum GameOverReason
{
    CharacterDead = 0,
    AllCharactersDead = 1,
    TimeOut = 2,
}

/// <summary>One player's result in the game-over event.</summary>
[FrameData(443)]
public partial record struct PlayerInfoOnGameOver
{
    public int PlayerIndex;
    /// <summary>Points at the end.</summary>
    public int Points;
    /// <summary>Souls at the end.</summary>
    public int Souls;
    /// <summary>The player's hero entity.</summary>
    public EntityRef PlayerEntityRef;
}

[Event(21, Synced = true)]
public readonly partial record struct EventGameOver(PlayerInfoOnGameOver playerInfo, GameOverReason Reason);
