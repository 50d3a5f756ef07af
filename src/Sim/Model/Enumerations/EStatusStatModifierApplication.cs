namespace Gorvash.Sim;

/// How a change to a status stat is spread over time.
public enum EStatusStatModifierApplication : byte
{
    None = 0,
    OneTime = 1,
    ContinuousTemporal = 2,
    ContinuousFixed = 3,
}
