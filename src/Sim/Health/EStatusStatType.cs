namespace Gorvash.Sim;

/// The values that a fighter uses up and regains.
public enum EStatusStatType : byte
{
    None = 0,
    Health = 1,
    ShieldCount = 2,
}
