using System.Numerics;
using Gorvash.Client;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

static class FightSounds
{
    /// The sound of a hit is the attacker's, and loudest when that is the local hero.
    public static void PlayImpact(this IGorvashSoundService sounds, SimulationRunner runner, EntityRef attacker, Vector3 position) =>
        sounds.PlaySound(runner.GetCharacterType(attacker), eCharacterSound.AttackImpact, position, runner.SoundSourceOf(attacker));

    public static eGameplaySoundSource SoundSourceOf(this SimulationRunner runner, EntityRef actor) =>
        runner.IsEntityLocalPlayer(actor) ? eGameplaySoundSource.LocalPlayer : eGameplaySoundSource.OtherPlayer;
}
