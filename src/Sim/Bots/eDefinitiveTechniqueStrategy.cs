namespace Gorvash.Sim;

/// When a bot releases its definitive technique.
public enum eDefinitiveTechniqueStrategy : byte
{
    NONE = 0,
    ALWAYS = 1,
}
