using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Passes what happens in the match on to a hero's animator.</summary>
public sealed class CharacterAnimations(Animator animator) : Component
{
    public void SetSpeed(float speed) => animator.SetFloat(HeroPuppet.Speed, speed);

    public void TriggerAttack(int attackCount)
    {
        animator.SetBool(HeroPuppet.LeftAttack, attackCount % 2 == 0);
        animator.SetTrigger(HeroPuppet.Attack);
    }

    public void Hit() => animator.SetTrigger(HeroPuppet.Hit);

    public void DefinitiveTechniqueTrigger() => animator.SetTrigger(HeroPuppet.Definitive);

    /// <summary>Shows the state of the ultimate. Called in every picture, since no event ends a use that was only predicted.</summary>
    public void ShowDefinitive(in DefinitiveTechnique technique)
    {
        animator.SetFloat(HeroPuppet.WindUp, technique.IsWaitingAnimationAttack ? technique.WaitForAnimationTimer.Share() : 0);
        animator.SetBool(HeroPuppet.InDefinitive, technique.IsTriggered);
        animator.SetFloat(HeroPuppet.DefinitiveSeconds, (technique.TTL - technique.TTLTimer.TimeLeft).ToFloat());
        animator.SetFloat(HeroPuppet.DefinitiveShare, technique.TTLTimer.Share());
    }

    /// <summary>Plays the end of the match. A winner attacks once more and cheers; a loser plays its defeat.</summary>
    public void TriggerGameOver(bool isWinner)
    {
        animator.SetTrigger(isWinner ? HeroPuppet.Attack : HeroPuppet.Defeated);
        animator.SetBool(HeroPuppet.Cheering, isWinner);
    }

    public void Freeze() => animator.Speed = 0;

    public void Unfreeze() => animator.Speed = 1;
}
