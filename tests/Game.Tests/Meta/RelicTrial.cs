using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Meta;

/// <summary>
/// A match in which a relic is tested. The hero that has the relic and a rival face each other in an empty arena, and do only what a test
/// tells them.
/// </summary>
sealed class RelicTrial : IDisposable
{
    /// <summary>A hero whose normal shots do the same damage at any distance.</summary>
    const string HeroId = "HERO_ZOVODO";

    static readonly MatchContent Content = MatchContent.BuiltIn;

    readonly LocalSession _session;
    readonly Puppet _strings = new();
    readonly Dictionary<EStatType, float> _before;
    readonly List<(EntityRef Target, float Amount)> _blows = [], _mendings = [];
    EventAttackCreated _newest;

    /// <summary>
    /// Gives the hero the relics that this one needs, and this one at the given level. At level 0, the hero has only the others.
    /// </summary>
    public RelicTrial(string relicId, int level)
    {
        _session = LocalMatch.Start(Content, seed: 1, [new Seat("Bram", HeroId, _strings), new Seat("Nell", HeroId, new Puppet())]);
        Frame.SetEnabled<EnemySpawnSystem>(false);
        Frame.SetEnabled<EnemySystem>(false);
        while (!PlayerLink.HeroOf(Frame, 1).IsValid || GameHelper.ShouldBePaused(Frame)) _session.Step();

        (Hero, Rival) = (PlayerLink.HeroOf(Frame, 0), PlayerLink.HeroOf(Frame, 1));
        Place(Hero, 0);
        Place(Rival, 2);
        foreach (var hero in new[] { Hero, Rival })
        {
            Frame.Get<SkillsController>(hero).Dispose(Frame, hero);
            Rest(hero);
        }

        var relic = Content.Data.GetRelicStaticModel(relicId)!;
        foreach (var needed in relic.NeededRelics.Concat(relic.AnyNeededRelics.Take(1))) Give(needed);
        _before = Enum.GetValues<EStatType>().ToDictionary(stat => stat, stat => Value(Hero, stat));
        _session.Events.Subscribe<EventEntityDamaged>(blow => _blows.Add((blow.target, blow.damage.ToFloat())));
        _session.Events.Subscribe<EventEntityHealed>(mending => _mendings.Add((mending.target, mending.heal.ToFloat())));
        _session.Events.Subscribe<EventAttackCreated>(created => _newest = created);
        for (var owned = 0; owned < level; owned++) Give(relicId);
    }

    public EntityRef Hero { get; }
    public EntityRef Rival { get; }
    public Frame Frame => _session.Verified;
    public float Seconds => Frame.Number / (float)Frame.TicksPerSecond;

    public float SecondsToUltimate => Character.TryGetDefinitive(Frame, Hero, out var ultimate) ? ultimate.Value.TimeToReady.ToFloat() : 0;

    public float PercentOfHealth => 100 * Health.GetShareLeft(Frame, Hero).ToFloat();

    public float LastMending => _mendings.LastOrDefault(mending => mending.Target == Hero).Amount;

    public int Souls
    {
        get => Frame.Get<CharacterCurrencies>(Hero).GetAmount(eGameplayCurrencyType.SOULS);
        set => Frame.Get<CharacterCurrencies>(Hero).AddAmount(Frame, eGameplayCurrencyType.SOULS, value - Souls);
    }

    public void Dispose() => _session.Dispose();

    public void Wait(float seconds) => _session.Step((int)MathF.Ceiling(seconds * Frame.TicksPerSecond));

    /// <summary>Waits until the condition is true, or gives up after a while. Returns how many seconds it took.</summary>
    public float WaitFor(Func<bool> condition, Action? meanwhile = null)
    {
        var start = Seconds;
        for (var times = 0; !condition() && times < 600; times++)
        {
            if (meanwhile is null) _session.Step();
            else meanwhile();
        }

        return Seconds - start;
    }

    /// <summary>Makes the hero walk. It keeps walking after this returns.</summary>
    public void Walk()
    {
        _strings.Input.MovementDirection = FPVector2.Down;
        Wait(.3f);
    }

    public void FireUltimate()
    {
        Character.TryGetDefinitive(Frame, Hero, out var ready);
        ready.Value.CooldownTimer.Finish();
        _strings.Input.DefinitiveActionButton = true;
        Wait(.1f);
        _strings.Input.DefinitiveActionButton = false;
        WaitFor(() => Character.TryGetDefinitive(Frame, Hero, out var fired) && fired.Value.IsTriggered);
    }

    /// <summary>Gives the hero a relic, or the next level of a relic that the hero has.</summary>
    public void Give(string relicId) =>
        Assert.True(Frame.Get<Inventory>(Hero).TryUpgradeRelic(Frame, Hero, relicId) || ShopUseCases.AddRelic(Frame, relicId, Hero));

    public void Place(EntityRef who, FP x) => Frame.Get<Transform2D>(who).Position = new(x, 0);

    public float HealthOf(EntityRef who) => Health.GetCurrentHealth(Frame, who).ToFloat();

    public void Hurt(EntityRef who, float amount) => StatusStatsHelper.OnAttack(Frame, default, amount.ToFP(), who, who);

    public void SetHealth(EntityRef who, float share)
    {
        var mending = StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddPercentage, 1);
        if (HealthOf(who) > 0) StatusStatsHelper.AddModifier(Frame, who, who, who, mending);
        if (share < 1) Hurt(who, (1 - share) * HealthOf(who));
    }

    /// <summary>Lets a hero attack once, and returns how much health the other one loses. Both have full health before.</summary>
    public float Strike(EntityRef by)
    {
        var target = Other(by);
        SetHealth(by, 1);
        SetHealth(target, 1);
        Shoot(by);
        _blows.Clear();
        WaitFor(() => LastBlow(target) > 0);
        return LastBlow(target);
    }

    /// <summary>Returns the percentage of hits that bring `who` into a state, and how many seconds the state lasts.</summary>
    public float[] Afflict(EntityRef by, EntityRef who, eAlteredStateType state)
    {
        const int Hits = 20_000;
        var (shot, afflicted, seconds) = (Shoot(by), 0, 0f);
        for (var hit = 0; hit < Hits; hit++)
        {
            Frame.Get<AlteredStatesController>(who).DeapplyAll(Frame);
            Frame.Signals.OnAttackHitEntity(shot, by, Other(by));
            if (SecondsOf(who, state) == 0) continue;

            afflicted++;
            seconds = SecondsOf(who, state);
        }

        return [100f * afflicted / Hits, seconds];
    }

    /// <summary>Attacks the rival until it is in a state, but not more than 20 times. Returns how many seconds the state lasts.</summary>
    public float StrikeUntil(eAlteredStateType state)
    {
        for (var blow = 0; blow < 20 && SecondsOf(Rival, state) == 0; blow++) Strike(Hero);
        return SecondsOf(Rival, state);
    }

    public float SecondsOf(EntityRef who, eAlteredStateType type) =>
        Frame.Resolve(Frame.Get<AlteredStatesController>(who).AlteredStatesDict).TryGet(type, out var state) && state.Value.IsActive
            ? state.Value.DurationTimer.TimeLeft.ToFloat()
            : 0;

    /// <summary>Returns by how many per cent a stat differs from its value before the relic.</summary>
    public float ChangeOf(EntityRef who, EStatType stat) => 100 * MathF.Abs(Value(who, stat) / _before[stat] - 1);

    public float Value(EntityRef who, EStatType stat) => StatsHelper.GetCurrentValueOrZero(Frame, who, stat).ToFloat();

    public float LastBlow(EntityRef to) => _blows.LastOrDefault(blow => blow.Target == to).Amount;

    /// <summary>Waits for the next attack that a hero causes. Returns an invalid entity if none comes for a while.</summary>
    public (EntityRef Entity, float Seconds, float Damage) NextAttack(EntityRef by)
    {
        _newest = default;
        WaitFor(() => _newest.source == by);
        return Frame.TryGet<Attack>(_newest.attack, out var attack) ? (attack.Value.Self, Seconds, attack.Value.Damage.ToFloat()) : default;
    }

    /// <summary>
    /// Waits for the next patch on the ground. Returns how many seconds it stays, by how many per cent it slows the rival, and how much it
    /// hurts.
    /// </summary>
    public float[] Patch()
    {
        var (patch, start, _) = NextAttack(Hero);
        if (!patch.IsValid) return [0, 0, 0];

        Frame.Get<Transform2D>(Rival).Position = Frame.Get<Transform2D>(patch).Position;
        Wait(.5f);
        var (slowness, bite) = (ChangeOf(Rival, EStatType.MaxSpeed), LastBlow(Rival));
        WaitFor(() => !Frame.Exists(patch));
        return [Seconds - start, slowness, bite];
    }

    /// <summary>Creates a harmless foe without armour, at the given distance beside the rival.</summary>
    public EntityRef AddFoe(int distance)
    {
        var foe = Enemy.Create(Frame, Frame.FindPrototype(Enemy.PrototypeFolder, "Piggy")!);
        Frame.Get<Transform2D>(foe).Position = new(2, distance);
        return foe;
    }

    public void BreakFoe() => StatusStatsHelper.OnAttack(Frame, default, 9999, Hero, AddFoe(distance: 1));

    /// <summary>Lets a hero shoot, and returns the shot, which is still on its way.</summary>
    EntityRef Shoot(EntityRef by)
    {
        // Earlier hits may have pushed the heroes back.
        Place(Hero, 0);
        Place(Rival, 2);
        var technique = Frame.Get<AutoAttack>(by).Technique;
        Frame.Get<AutoTechnique>(technique).CooldownTimer.Finish();
        WaitFor(() => !Frame.Get<AutoTechnique>(technique).CooldownTimer.HasFinished);
        Rest(by);
        return NextAttack(by).Entity;
    }

    EntityRef Other(EntityRef hero) => hero == Hero ? Rival : Hero;

    void Rest(EntityRef who) => Frame.Get<AutoTechnique>(Frame.Get<AutoAttack>(who).Technique).CooldownTimer.SetMaxTime(1000);

    sealed class Puppet : IPilot
    {
        public Input Input;

        public uint Steer(Frame frame, PlayerRef player) => Input.ToBits();

        public Command? Order(Frame frame, PlayerRef player)
        {
            var hero = PlayerLink.HeroOf(frame, player);
            return Shop.TryGetOpen(frame, out var shop) && !shop.Value.IsPlayerReadyToFinish(frame, hero)
                ? new Shop_ReadyToFinish { Character = hero }
                : null;
        }
    }
}
