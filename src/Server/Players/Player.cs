namespace Gorvash.Server;

/// One player for the length of one command. The larger half is only read when somebody asks for it.
sealed class Player(Account account, Lazy<PlayerData> data)
{
    public string Id => account.Id;

    public Account Account => account;

    public PlayerData Data => data.Value;
}
