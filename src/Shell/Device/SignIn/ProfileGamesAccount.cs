namespace Gorvash.Shell;

/// Stands where a platform's sign-in would, with one account for each profile. Like one, it answers a picture later.
sealed class ProfileGamesAccount(Preferences preferences, NodeTree tree, Random chance)
{
    static readonly Setting<string> Account = new("games_account", "");

    /// None while nobody is signed in.
    public string? PlayerId { get; private set; }

    /// Off, it is a service that can't be reached.
    public bool IsAvailable { get; set; } = true;

    /// Answers with the player's id, or with what went wrong.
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
