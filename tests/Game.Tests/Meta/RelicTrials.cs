using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.Sim.eAlteredStateType;

namespace Gorvash.Game.Tests.Meta;

/// <summary>
/// Measures what each relic does in a fight. The result has one number for each figure, in the order in which the relic's texts first name
/// them. Without the relic, all of them are 0.
/// </summary>
static class RelicTrials
{
    public static readonly Dictionary<string, Func<RelicTrial, float[]>> ById = new()
    {
        // Ember Horn
        ["RELIC_003"] = trial => [trial.StrikeUntil(Burn)],
        // Frost Shard
        ["RELIC_004"] = trial => [trial.StrikeUntil(Cold), trial.ChangeOf(trial.Rival, EStatType.MaxSpeed)],
        // Moss Ring
        ["RELIC_011"] = trial =>
        {
            trial.SetHealth(trial.Hero, .5f);
            trial.Wait(4);
            return [trial.LastMending];
        },
        // Pocket Cactus
        ["RELIC_017"] = trial =>
        {
            var blow = trial.Strike(trial.Rival);
            return [100 * trial.LastBlow(trial.Rival) / blow];
        },
        // Toadstool
        ["RELIC_018"] = trial => trial.Afflict(trial.Hero, trial.Rival, Toxic),
        // Tin Drum
        ["RELIC_020"] = trial =>
        {
            float[] blows = [.. Enumerable.Range(0, 8).Select(_ => trial.Strike(trial.Hero))];
            var beats = blows.Count(blow => blow > 1.01f * blows.Min());
            return [beats == 0 ? 0 : blows.Length / beats, 100 * (blows.Max() / blows.Min() - 1)];
        },
        // Garden Gnome
        ["RELIC_021"] = trial => [trial.ChangeOf(trial.Hero, EStatType.AutoAttackDamage)],
        // Pinwheel
        ["RELIC_022"] = trial =>
        {
            trial.Walk();
            return [trial.ChangeOf(trial.Hero, EStatType.AutoAttackCooldown)];
        },
        // Magpie
        ["RELIC_023"] = trial =>
        {
            var before = trial.Souls;
            trial.Strike(trial.Hero);
            return [trial.Souls - before];
        },
        // Cup of Tea
        ["RELIC_024"] = trial =>
        {
            trial.SetHealth(trial.Hero, .5f);
            trial.BreakFoe();
            trial.Wait(.2f);
            return [trial.LastMending];
        },
        // Honey Pot
        ["RELIC_025"] = trial => trial.Afflict(trial.Rival, trial.Rival, Sticky),
        // Bottled Storm
        ["RELIC_027"] = trial =>
        {
            EntityRef[] foes = [.. Enumerable.Range(2, 8).Select(trial.AddFoe)];
            var (blow, blows) = (trial.Strike(trial.Hero), 1);
            for (; trial.SecondsOf(trial.Rival, Paralyzed) == 0 && blows < 8; blows++) trial.Strike(trial.Hero);
            trial.Wait(1);
            float[] leaps = [.. foes.Select(trial.LastBlow).Where(harm => harm > 0)];
            return [leaps is [] ? 0 : blows, leaps.Length, 100 * leaps.FirstOrDefault() / blow];
        },
        // Firecracker
        ["RELIC_028"] = trial =>
        {
            trial.BreakFoe();
            trial.Wait(.2f);
            return [trial.LastBlow(trial.Rival)];
        },
        // Brazier
        ["RELIC_029"] = trial =>
        {
            trial.Wait(1);
            return [trial.LastBlow(trial.Rival)];
        },
        // Snow Globe
        ["RELIC_030"] = trial => trial.Afflict(trial.Hero, trial.Rival, Frozen),
        // Miser's Purse
        ["RELIC_031"] = trial =>
        {
            trial.Souls = 0;
            trial.WaitFor(() => trial.Value(trial.Hero, EStatType.Defense) > 0, () => trial.Souls++);
            var armour = trial.Value(trial.Hero, EStatType.Defense);
            return [armour, armour == 0 ? 0 : trial.Souls];
        },
        // Red Rag
        ["RELIC_033"] = trial =>
        {
            var percent = 100;
            trial.WaitFor(() => Rage() > 0, () => trial.SetHealth(trial.Hero, --percent / 100f));
            return [Rage() == 0 ? 0 : percent, Rage()];

            float Rage() => trial.ChangeOf(trial.Hero, EStatType.AutoAttackDamage);
        },
        // Tuning Fork
        ["RELIC_034"] = trial =>
        {
            var (ready, start) = (trial.SecondsToUltimate, trial.Seconds);
            trial.Strike(trial.Hero);
            return [ready - trial.SecondsToUltimate - (trial.Seconds - start)];
        },
        // Snail Shell
        ["RELIC_035"] = trial =>
        {
            trial.Walk();
            float[] patch = trial.Patch();

            // The text says that the trail hurts, but not how much.
            Assert.Equal(patch[0] > 0, patch[2] > 0);
            return patch[..2];
        },
        // Woodworm
        ["RELIC_036"] = trial =>
        {
            trial.Strike(trial.Hero);
            return [Frailty(), trial.WaitFor(() => Frailty() == 0)];

            float Frailty() => trial.ChangeOf(trial.Rival, EStatType.ReceivedDamageMultiplier);
        },
        // Snowman
        ["RELIC_037"] = trial =>
        {
            trial.BreakFoe();
            return trial.Patch();
        },
        // Phoenix Feather
        ["RELIC_039"] = trial =>
        {
            trial.SetHealth(trial.Hero, 0);
            var (risen, spared) = (trial.PercentOfHealth, Spared());
            return [risen, trial.WaitFor(() => Spared() == 0), spared];

            float Spared() => trial.ChangeOf(trial.Hero, EStatType.ReceivedDamageMultiplier);
        },
        // Falling Star
        ["RELIC_040"] = trial =>
        {
            var (first, second) = (trial.NextAttack(trial.Hero), trial.NextAttack(trial.Hero));
            return [second.Seconds - first.Seconds, 100 * second.Damage / trial.Value(trial.Hero, EStatType.AutoAttackDamage)];
        },
        // Prism
        ["RELIC_041"] = trial => [trial.StrikeUntil(Burn), trial.StrikeUntil(Cold), trial.StrikeUntil(Paralyzed)],
        // Encore Bell
        ["RELIC_043"] = trial =>
        {
            trial.Place(trial.Rival, 9);
            trial.SetHealth(trial.Hero, .5f);
            trial.FireUltimate();
            var (mended, haste) = (trial.PercentOfHealth - 50, Haste());
            return [mended, trial.WaitFor(() => Haste() == 0), haste];

            float Haste() => trial.ChangeOf(trial.Hero, EStatType.AutoAttackCooldown);
        },
        // Giant's Belt
        ["RELIC_044"] = trial =>
        {
            var (first, second) = (NextStep(), NextStep());
            var step = first.Strength - second.Strength;
            return [step, step == 0 ? 0 : first.Health - second.Health];

            (float Strength, float Health) NextStep()
            {
                var strength = Strength();
                trial.WaitFor(() => Strength() < strength, () => trial.Hurt(trial.Hero, 1));
                return (strength, trial.HealthOf(trial.Hero));
            }

            float Strength() => trial.ChangeOf(trial.Hero, EStatType.AutoAttackDamage);
        },
        // Winter Crown
        ["RELIC_046"] = trial =>
        {
            trial.Wait(1);
            return [trial.ChangeOf(trial.Rival, EStatType.MaxSpeed), trial.LastBlow(trial.Rival)];
        },
        // Endless Candle
        ["RELIC_048"] = trial =>
        {
            trial.FireUltimate();
            return [100 - 100 * trial.SecondsToUltimate / trial.Value(trial.Hero, EStatType.DefinitiveAttackCooldown)];
        },
    };
}
