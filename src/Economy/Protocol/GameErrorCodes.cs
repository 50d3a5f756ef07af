namespace Gorvash.Economy;

/// Refusals that this game's features have in common, beside those of <see cref="ErrorCodes"/>.
public static class GameErrorCodes
{
    public const int UnknownCommand = 14;
    public const int TooManyCalls = 15;
    public const int NotEnoughResources = 2729;
    public const int InvalidTime = 43729;
    public const int StaticIdNotFound = 47984;
}
