namespace Gorvash.Shell;

/// <summary>Replaces a platform's sign-in, with one account for each profile. Like a real one, it answers one picture later.</summary>
sealed class ProfileGamesAccount(Preferences preferences, NodeTree tree, Random chance)
{
    static readonly Setting<string> Account = new("games_account", "");

    /// <summary>Null while nobody is signed in.</summary>
    public string? PlayerId { get; private set; }

    /// <summary>If false, the service can't be reached.</summary>
    public bool IsAvailable { get; set; } = true;

    /// <summary>Answers with the player's id, or with what went wrong.</summary>
    public void SignIn(Action<string> onSucceed, Action<string> onError) => tree.Main.Root.After(0, () =>
    {
        SignOut();
        if (!IsAvailable) onError("The games service can't be reached.");
        else if (KeepAccount()) onSucceed(PlayerId = preferences.Get(Account));
        else onError("The account can't be written to the profile.");
    });

    public void SignOut() => PlayerId = null;

    bool KeepAccount()
    {
        if (!preferences.Has(Account)) preferences.Set(Account, chance.NextHex(32));
        return preferences.TrySave();
    }
}
