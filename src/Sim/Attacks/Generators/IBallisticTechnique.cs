namespace Gorvash.Sim;

/// The data of a technique that lobs shells. What a shell releases takes its numbers from here.
public interface IBallisticTechnique
{
    AttackConfiguration GetBaseConfiguration(Frame frame, EntityRef source);

    /// How long a released aura stays.
    FP GetBaseTTL(Frame frame, EntityRef source);
}
