using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// <summary>Lets heroes of the game's real content attack a rival who stands beside them.</summary>
public sealed class HeroAttackTests
{
    const string TwinCherries = "RELIC_026";

    static readonly MatchContent Content = ArenaMatch.Content;

    public static TheoryData<string> Heroes => [.. Content.HeroIds];

    /// <summary>An attack drops what is left of the last one, so all shots must leave within the shortest possible wait.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void However_fast_a_hero_gets_it_finishes_each_attack(string heroId)
    {
        using var match = Fight(new HeroLoadout(heroId));
        var (frame, hero) = (match.Frame, match.Hero(0));
        var shop = Content.Data.shopListGenerators[Content.Data.GetGorvashCharacter(heroId)!.shopGeneratorId!];
        if (shop.banned_relics?.Contains(TwinCherries) != true) Assert.True(ShopUseCases.AddRelic(frame, TwinCherries, hero));
        StatsHelper.AddModifier(frame, hero, hero, hero, new StatEffect
        {
            Application = EStatModifierApplication.Permanent,
            StatType = EStatType.AutoAttackCooldown,
            Operation = EOperation.Multiply,
            Amount = 0,
        });

        var attacks = 0;
        Strike(match, seconds: 1, () =>
        {
            var technique = frame.Get<AutoTechnique>(frame.Get<AutoAttack>(hero).Technique);
            var isBusy = technique.IsWaitingAnimationAttack || technique.IsCreatingMultipleAttacks;
            Assert.False(isBusy && technique.CooldownTimer.HasFinished);
            attacks = technique.AttackCounter;
        });
        Assert.True(attacks > 5);
    }

    /// <summary>Zodo's last talent hits all the time, and its hits are no swipes.</summary>
    [Fact]
    public void Zodos_swipes_add_up_whatever_else_of_its_hits()
    {
        using var match = Fight(new HeroLoadout("HERO_ZODO") { SkillIds = ["TALENT_ZODO"] });
        var before = Speed();
        Strike(match, seconds: 4);
        Assert.True(Speed() > before * FP.Ratio(114, 100));

        FP Speed() => StatsHelper.GetCurrentValueWithModifiers(match.Frame, match.Hero(0), EStatType.MaxSpeed);
    }

    static ArenaMatch Fight(HeroLoadout hero)
    {
        var match = new ArenaMatch(players: 2);
        match.Join(0, hero);
        match.Join(1, "HERO_ZOVODO");
        match.Wait(seconds: 5);
        return match;
    }

    /// <summary>Keeps the rival beside the hero, even if attacks push it away.</summary>
    static void Strike(ArenaMatch match, int seconds, Action? afterEachTick = null)
    {
        for (var tick = 0; tick < seconds * Frame.TicksPerSecond; tick++)
        {
            match.Frame.Get<Transform2D>(match.Hero(0)).Position = default;
            match.Frame.Get<Transform2D>(match.Hero(1)).Position = new(FP.Ratio(3, 2), 0);
            match.Session.Step();
            afterEachTick?.Invoke();
        }
    }
}
