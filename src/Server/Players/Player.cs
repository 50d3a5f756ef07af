namespace Gorvash.Server;

/// One player for the length of one command.
sealed class Player(Account account, PlayerData data)
{
    public string Id => account.Id;

    public Account Account => account;

    public PlayerData Data => data;
}
