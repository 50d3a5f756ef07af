using Gorvash.Client;
using Gorvash.Debug;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Menus;
using Gorvash.Shell;

namespace Gorvash.Robot;

/// <summary>What a player sees on a machine's screen.</summary>
static class Screens
{
    public const string Splash = "Splash", Lobby = "MainMenu", Match = "Match", Ranking = "Leaderboard";

    extension(Machine machine)
    {
        /// <summary>Name of the menu on top, or of the match if no menu covers it. Null between two menus.</summary>
        public string? Screen
        {
            get
            {
                if (machine.Tree.Running<ExampleUISystem>() is [var shell]) return shell.ScreenOnTop;
                if (machine.Tree.Running<LevelScene>() is [var level]) return level.Node.Name;

                var panel = machine.Tree.Running<DebugStartPanel>().SingleOrDefault();
                var menus = LobbyScene.MenusOf(machine.Tree);
                if (panel is null && menus is null) return Splash;
                if ((panel?.ScreenOnTop ?? menus?.ScreenOnTop) is { } name) return name;
                if (machine.Tree.Running<GameplayMenu>().LastOrDefault(menu => menu.IsShown) is { } over) return over.Node.Name;
                return machine.IsInMatch ? Match : null;
            }
        }

        public bool IsInMatch => machine.Client.Resolve<SimulationRunner>().IsSimRunning;

        /// <summary>Whether the player has pressed Play and waits for the match to run.</summary>
        public bool IsSearching => !machine.World.Staging.IsShell && !machine.IsInMatch
            && (machine.Client.Resolve<MultiplayerMachine>().HasStarted || machine.Client.Resolve<PartyMultiplayerMachine>().HasStarted);

        public List<SeenText> Texts => machine.Client.Resolve<UIStage>().TextsInSight();

        /// <summary>All controls in reach, including disabled ones.</summary>
        public List<Reachable> Controls => machine.Client.Resolve<UIStage>().ControlsInReach();

        /// <summary>The controls that react to a press.</summary>
        public List<Reachable> Pressable => machine.Controls.FindAll(reachable => reachable.Control switch
        {
            GorvashButton button => button.Interactable,
            Button button => button.Interactable,
            Slider slider => slider.Interactable,
            InputField line => line.Interactable,
            InventoryItemWidget => true,
            _ => false,
        });

        public bool Shows(string text) => machine.Texts.Exists(seen => seen.Label.Text.Contains(text, StringComparison.OrdinalIgnoreCase));
    }
}
