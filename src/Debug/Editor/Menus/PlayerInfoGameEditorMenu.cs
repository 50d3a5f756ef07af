namespace Gorvash.Debug;

/// <summary>
/// Shows the player's account, and signs in to another one.
/// The server asks for the account's key, so the profile keeps the keys of all accounts that it has left.
/// </summary>
sealed class PlayerInfoGameEditorMenu(
    Installation installation,
    Preferences preferences,
    UserModel user,
    GorvashGameStaticModel game,
    IMessageBusGlobalSubscriber bus,
    CallFactory calls,
    Kernel kernel,
    DebugOutput output) : IGameEditorMenu
{
    string _editedId = "";
    bool _areResourcesOpen;

    public string Name => "Player";

    public void Enable() => _editedId = installation.LocalUserId;

    public void DrawEditor(Gui gui)
    {
        using (gui.Row())
        {
            if (gui.Button("Register")) SignInAs("");
            if (gui.Button("Relogin")) SignInAs(_editedId.Trim());
        }

        _editedId = gui.TextField("LocalUserId", _editedId);
        gui.Label("ID: " + user.Id);
        if (gui.Button("Skip the tutorials")) Skip([.. Enum.GetValues<eTutorial>().Except([eTutorial.NONE])]);
        _areResourcesOpen = gui.Collapse("Resources", _areResourcesOpen, () =>
        {
            foreach (var id in game.Resources) gui.Label($"{id} {user.Resources.GetValueOrDefault(id)?.Value ?? 0}");
        });
    }

    static Setting<string> KeyOf(string userId) => new($"Debug.KeyOf.{userId}", "");

    /// <summary>
    /// Marks tutorials as completed, with the call that a tutorial makes at its own end.
    /// Then restarts the game, which reads their progress only at its start.
    /// </summary>
    void Skip(eTutorial[] tutorials)
    {
        // During a sign-in the call would go out with the session that is just ending.
        if (!kernel.Tasks.BootCompleted)
        {
            output.Info("Wait until the game has signed in.");
            return;
        }

        if (tutorials is not [var first, .. var others])
        {
            bus.Notify(new SyncErrorEvent(0));
            return;
        }

        output.Info($"Skipping {first}");
        calls.Send<CallProgressSet>(Fill, _ => Skip(others), call => output.Error($"{first} was not skipped: code {call.ErrorCode}."));

        void Fill(CallProgressSet call)
        {
            call.IsQuiet = true;
            call.Chapter = $"{first}";
            call.CurrentLevel = GorvashTutorialProgressService.COMPLETED_TUTORIAL_STEP;
        }
    }

    /// <summary>Restarts and signs in to the account with this id. An empty id registers a new account.</summary>
    void SignInAs(string userId)
    {
        if (installation.LocalUserId != "") preferences.Set(KeyOf(installation.LocalUserId), installation.IDFV);
        if (userId != "" && !preferences.Has(KeyOf(userId)))
        {
            output.Error($"This profile has no key to the account '{userId}'. Give the id of one that was registered here.");
            return;
        }

        installation.ChangeKey(userId == "" ? null : preferences.Get(KeyOf(userId)));
        installation.LocalUserId = userId;
        bus.Notify(new SyncErrorEvent(0));
    }
}
