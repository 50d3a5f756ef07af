using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

readonly record struct CharacterUIModel(
    bool IsLocal, string Id, string SkinId, NameUIModel nameUIModel, CharacterHudUIModel hudUIModel);

readonly record struct RangeIndicatorUIModel(float distance, float angleDeg);

interface ICharacterUIModelRepository
{
    CharacterUIModel GetCharacterUIModel(EntityRef hero);

    NameUIModel GetPlayerNameUIModel(EntityRef hero);

    CharacterHudUIModel GetCharacterHudUIModel(EntityRef hero);

    /// <summary>Returns the health of a hero or an enemy. If the entity is gone, returns 0 of 0.</summary>
    FillBarUIModel GetHealthBarUIModel(EntityRef entity);

    CounterBarUIModel GetCounterBarUIModel(EntityRef hero);

    DefinitiveWidgetUIModel GetDefinitiveUIModel(EntityRef hero, string icon);

    float GetCharacterSpeed(EntityRef hero);

    int GetSoulsCurrency(EntityRef hero);

    /// <summary>Returns the range and angle within which the hero detects targets.</summary>
    RangeIndicatorUIModel GetDetectionUIModel(EntityRef hero);
}

/// <summary>Turns a hero's state in the verified frame into what the HUD shows.</summary>
sealed class CharacterUIModelRepository(SimulationRunner runner, IGameplayBotsService bots, PlayerNames names)
    : ICharacterUIModelRepository
{
    Frame Verified => runner.CurrentVerifiedFrame;

    public CharacterUIModel GetCharacterUIModel(EntityRef hero)
    {
        var data = Verified.GetCharacterData(hero);
        return new(runner.IsEntityLocalPlayer(hero), data?.Id ?? "", data?.SkinId ?? "", GetPlayerNameUIModel(hero),
            GetCharacterHudUIModel(hero));
    }

    public NameUIModel GetPlayerNameUIModel(EntityRef hero)
    {
        if (!Verified.TryGet<PlayerLink>(hero, out var link))
            return Nameless($"Trying to get component PlayerLink from an entityRef {hero} that doesn't have it.");

        var player = link.Value.PlayerRef;
        if (Verified.GetPlayerData(player) is { } data) return new(names.Presentable(data.PlayerName, player), data.HasSeasonPass);
        return bots.NeedBots
            ? new(bots.GetBotNameForBot(player), false)
            : Nameless($"Couldn't find PlayerData for player with id = {player}.");
    }

    public CharacterHudUIModel GetCharacterHudUIModel(EntityRef hero) =>
        new(GetHealthBarUIModel(hero), GetCounterBarUIModel(hero), Stat(hero, EStatType.MaxShieldCount) > 0);

    public FillBarUIModel GetHealthBarUIModel(EntityRef entity) => Verified.Exists(entity)
        ? new(
            runner.IsEntityLocalPlayer(entity),
            StatusStatsHelper.GetMaxValue(Verified, entity, EStatusStatType.Health).ToFloat(),
            StatusStatsHelper.GetCurrentValue(Verified, entity, EStatusStatType.Health).ToFloat())
        : default;

    public CounterBarUIModel GetCounterBarUIModel(EntityRef hero)
    {
        if (!Verified.TryGet<Shield>(hero, out var shield)) return default;

        var cooldown = Stat(hero, EStatType.ShieldCooldown);
        var elapsed = shield.Value.IsActive ? 0 : cooldown - shield.Value.CooldownTimer.TimeLeft;
        return new(
            StatusStatsHelper.GetCurrentValue(Verified, hero, EStatusStatType.ShieldCount).AsInt,
            Stat(hero, EStatType.MaxShieldCount).AsInt,
            new TimerBarUIModel(elapsed.ToFloat(), cooldown.ToFloat()));
    }

    public DefinitiveWidgetUIModel GetDefinitiveUIModel(EntityRef hero, string icon)
    {
        if (!Character.TryGetDefinitive(Verified, hero, out var technique))
        {
            Log.Error($"Trying to get component DefinitiveTechnique from an entityRef {hero} that doesn't have it.");
            return new(icon, 0, 0, eDefinitiveButtonStates.IN_COOLDOWN);
        }

        var state = technique.Value.IsReady ? eDefinitiveButtonStates.READY : eDefinitiveButtonStates.IN_COOLDOWN;
        return new(icon, technique.Value.TimeToReady.ToFloat(), technique.Value.Cooldown.ToFloat(), state);
    }

    /// <summary>Returns the speed in the predicted frame, like the position. Otherwise the hero would slide before its legs move.</summary>
    public float GetCharacterSpeed(EntityRef hero)
    {
        var frame = runner.CurrentPredictedFrame;
        if (!frame.TryGet<Movement>(hero, out var movement) || frame.Global.IsGamePaused || frame.Global.IsGameOver) return 0;

        // While an ultimate holds the hero in place, the movement keeps the speed with which the hero will run on.
        if (Character.IsWaitingDefinitive(frame, hero)) return 0;

        var dashes = frame.TryGet<PhysicsBody2D>(hero, out var body) && movement.Value.IsDashing;
        return (dashes ? body.Value.Velocity : movement.Value.CurrentMovementVector).Magnitude.ToFloat();
    }

    public int GetSoulsCurrency(EntityRef hero) => Verified.GetCurrencyAmount(eGameplayCurrencyType.SOULS, hero);

    public RangeIndicatorUIModel GetDetectionUIModel(EntityRef hero)
    {
        if (!Verified.TryGet<Detection>(hero, out var detection)) return default;

        // The angle is 0 for a hero that sees in all directions.
        var degrees = detection.Value.Angle.ToFloat();
        return new(detection.Value.Distance.ToFloat(), degrees is > 0 and < 360 ? degrees : 360);
    }

    FP Stat(EntityRef hero, EStatType type) => StatsHelper.GetCurrentValueOrZero(Verified, hero, type);

    static NameUIModel Nameless(string why)
    {
        Log.Error(why);
        return new("", false);
    }
}
