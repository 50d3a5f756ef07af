using Gorvash.Client;
using Gorvash.Menus;

namespace Gorvash.Robot;

/// <summary>
/// A simulated person at a machine, with the methods that journeys are written in. A step that can't be done in time throws, and the
/// message says what was on the screen instead. More methods are in `Searching`, `Fighting`, `Company` and `Veterans`.
/// </summary>
sealed class Player(Machine machine, int seed)
{
    /// <summary>How long a step waits unless told otherwise, in seconds of game time.</summary>
    public const float Patience = 15;

    public Machine Machine => machine;
    public Hands Hands { get; } = new(machine);
    public Random Random { get; } = new(seed);

    /// <summary>Name of the open screen. If the game asks whether to leave, that is `LeavePopup`, whatever screen is below.</summary>
    public string? Screen => machine.Tree.Running<LeavePopup>() is [{ IsAsking: true }] ? nameof(LeavePopup) : machine.Screen;

    /// <summary>The player's data in the client. Only read it: a player changes things through the screen alone.</summary>
    public UserModel User => machine.Client.Resolve<UserModel>();

    public string Clipboard
    {
        get => machine.Client.Resolve<Clipboard>().Text;
        set => machine.Client.Resolve<Clipboard>().Text = value;
    }

    public bool IsStuck => World.WatchdogOf(machine).IsStuck;

    World World => machine.World;

    double Now => World.Clock.Played.TotalSeconds;

    public Task Start()
    {
        Note("start the game");
        machine.Start();
        World.WatchdogOf(machine).OnGameStarted();
        return World.NextStep;
    }

    /// <summary>Waits for the first sign-in.</summary>
    public Task SignIn() => Until(() => machine.IsSignedIn, "the first sign-in");

    public void Quit()
    {
        Hands.LetGo();
        machine.Quit();
    }

    /// <summary>
    /// Closes the window with its close button. If nothing would be lost, the game quits without a question, and is started again.
    /// </summary>
    public async Task CloseWindow()
    {
        Note("close the window");
        machine.Tree.Close();
        await World.NextStep;
        await StartAgainIfQuit();
    }

    public async Task StartAgainIfQuit()
    {
        if (!machine.Tree.QuitRequested) return;

        Note("quit");
        Quit();
        await Start();
    }

    public Task KillAndRestart()
    {
        Note("kill the game");
        Hands.LetGo();
        machine.Kill();
        return Start();
    }

    /// <summary>Quits the game, changes its account on the server, starts the game again and goes to the lobby.</summary>
    public async Task ComeBackWith(Action<Server.Call, Server.Player> change)
    {
        var id = User.Id;
        Quit();
        World.Backstage.Visit(id, (call, account) =>
        {
            change(call, account);
            return true;
        });
        await Start();
        await this.GoToLobby();
    }

    /// <summary>Minimises the window for some time. The game runs on, but the player does nothing.</summary>
    public async Task LeaveMinimised(float seconds)
    {
        Note("minimise the window");
        Hands.LetGo();
        machine.Client.RestartManager.OnApplicationPause(true);
        await Wait(seconds);
        Note("come back to the window");
        machine.Client.RestartManager.OnApplicationPause(false);
        await World.NextStep;
    }

    public async Task Wait(float seconds)
    {
        for (var end = Now + seconds; Now < end;) await World.NextStep;
    }

    /// <summary>
    /// Waits until the condition is true, or throws after `seconds`. `what` completes the message "waited in vain for …".
    /// </summary>
    public async Task Until(Func<bool> condition, string what, float seconds = Patience)
    {
        for (var end = Now + seconds; !condition(); await World.NextStep)
            if (Now >= end) throw Failure($"waited {seconds} s in vain for {what}");
    }

    public Task WaitFor(string screen, float seconds = Patience) => Until(() => Screen == screen, $"the screen {screen}", seconds);

    /// <summary>Waits for a text on the screen, or a part of one.</summary>
    public Task See(string text, float seconds = Patience) => Until(() => machine.Shows(text), $"the text '{text}'", seconds);

    /// <summary>Throws if `holds` is false. `what` completes the message "expected …".</summary>
    public void Expect(bool holds, string what)
    {
        if (!holds) throw Failure($"expected {what}");
    }

    public Task Hit(Key key)
    {
        Note($"key {key}");
        return Hands.Hit(key);
    }

    /// <summary>Types a text into the field that was pressed last.</summary>
    public Task Type(string text)
    {
        Note($"type '{text}'");
        return Hands.Type(text);
    }

    public Task Click(Reachable target)
    {
        Note($"press {target.Name}");
        return Hands.Click(target.Point);
    }

    public void Note(string action) => World.Findings.NoteAction($"{machine.Name} {action}{(machine.IsOn ? $" on {Screen}" : "")}");

    public JourneyException Failure(string what)
    {
        var controls = machine.Pressable.Select(control => control.Name).Distinct();
        var texts = machine.Texts.Select(seen => seen.Label.Text).Distinct();
        return new JourneyException(
            $"{machine.Name} {what}, on {Screen}. It can press: {string.Join(", ", controls)}. It reads: {string.Join(" | ", texts)}");
    }
}
