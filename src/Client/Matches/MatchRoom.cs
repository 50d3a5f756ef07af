namespace Gorvash.Client;

/// What all players of a match know alike before it starts, and pick its stage by. Whoever starts one fills it in.
public sealed class MatchRoom
{
    public int AverageElo { get; set; }
    public int Seed { get; set; }
}
