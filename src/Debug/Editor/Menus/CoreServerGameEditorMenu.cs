/*
 * Tests the connection by hand: a button sends a `CallEcho`, and its two callbacks write the
 * outcome into `_echo`, which the next picture shows.
 */
namespace Gorvash.Debug;

/// <summary>Sends an echo to check whether the backend answers.</summary>
sealed class CoreServerGameEditorMenu(CallFactory calls) : IGameEditorMenu
{
    string _echo = "";

    public string Name => "CoreServer";

    public void Enable() => _echo = "Not sent";

    public void DrawEditor(Gui gui)
    {
        using var row = gui.Row();
        if (gui.Button("Echo")) SendEcho();
        gui.Label(_echo);
    }

    void SendEcho()
    {
        // Set before the call goes out, so that it can't overwrite what a callback writes.
        _echo = "Sent, not replied";
        calls.Send<CallEcho>(Fill, _ => _echo = "echo success", _ => _echo = "echo fail");

        static void Fill(CallEcho call)
        {
            call.Voice = "Echo test string";
            call.IsQuiet = true;
        }
    }
}
