using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>What the match can tell a hero's animator.</summary>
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

    /// <summary>For every picture: no event ends a use that was only predicted.</summary>
    public void ShowDefinitive(in DefinitiveTechnique technique)
    {
        animator.SetFloat(HeroPuppet.WindUp, technique.IsWaitingAnimationAttack ? technique.WaitForAnimationTimer.Share() : 0);
        animator.SetBool(HeroPuppet.InDefinitive, technique.IsTriggered);
        animator.SetFloat(HeroPuppet.DefinitiveSeconds, (technique.TTL - technique.TTLTimer.TimeLeft).ToFloat());
        animator.SetFloat(HeroPuppet.DefinitiveShare, technique.TTLTimer.Share());
    }

    /// <summary>A winner strikes once more, and cheers.</summary>
    public void TriggerGameOver(bool isWinner)
    {
        animator.SetTrigger(isWinner ? HeroPuppet.Attack : HeroPuppet.Defeated);
        animator.SetBool(HeroPuppet.Cheering, isWinner);
    }

    public void Freeze() => animator.Speed = 0;

    public void Unfreeze() => animator.Speed = 1;
}
