using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// What the match can tell a hero's animator.
public sealed class CharacterAnimations(Animator animator) : Component
{
    public void SetSpeed(float speed) => animator.SetFloat(HeroPuppet.Speed, speed);

    public void TriggerAttack(int attackCount)
    {
        animator.SetBool(HeroPuppet.LeftAttack, attackCount % 2 == 0);
        animator.SetTrigger(HeroPuppet.Attack);
    }

    public void Hit() => animator.SetTrigger(HeroPuppet.Hit);

    public void DefinitiveTechniqueTrigger()
    {
        animator.SetTrigger(HeroPuppet.Definitive);
        animator.SetBool(HeroPuppet.InDefinitive, true);
    }

    public void DefinitiveTechniqueFinish() => animator.SetBool(HeroPuppet.InDefinitive, false);

    /// A winner strikes once more, and cheers.
    public void TriggerGameOver(bool isWinner)
    {
        animator.SetTrigger(isWinner ? HeroPuppet.Attack : HeroPuppet.Defeated);
        animator.SetBool(HeroPuppet.Cheering, isWinner);
    }

    public void Freeze() => animator.Speed = 0;

    public void Unfreeze() => animator.Speed = 1;
}
