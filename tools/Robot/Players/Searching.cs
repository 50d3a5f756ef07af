using Gorvash.Look;

namespace Gorvash.Robot;

/// <summary>
/// How a player finds the control to press, and the way back to the lobby. A control is found by its node's name, by that with names of
/// nodes above it ("Diz/Upgrade"), or by a whole text on it.
/// </summary>
static class Searching
{
    const int MostPages = 60;

    extension(Reachable target)
    {
        public string Name => $"{target.Control.Node.Parent?.Name}/{target.Control.Node.Name}";
    }

    extension(Player player)
    {
        public bool CanPress(string name) => player.Find(name) is not null;

        public Reachable? Find(string name)
        {
            var controls = player.Machine.Pressable;
            var found = controls.FindIndex(target => IsNamed(target.Control.Node, name));
            if (found < 0) found = controls.FindIndex(target => Reads(target.Control.Node, name));
            return found < 0 ? null : controls[found];
        }

        public async Task Press(string name, float seconds = Player.Patience) => await player.Click(await player.Reach(name, seconds));

        /// <summary>Presses a field, and replaces its text.</summary>
        public async Task Fill(string name, string text)
        {
            var target = await player.Reach(name);
            await player.Click(target);
            await player.Clear((InputField)target.Control);
            await player.Type(text);
        }

        /// <summary>Deletes the text of a field that was pressed before.</summary>
        public async Task Clear(InputField field)
        {
            await player.Hands.Hit(Key.End);
            for (var left = field.Text.Length; left > 0; left--) await player.Hands.Hit(Key.Backspace);
        }

        /// <summary>Drags a control by a number of pixels.</summary>
        public async Task Drag(string name, float right, float up)
        {
            var target = await player.Reach(name);
            player.Note($"drag {target.Name}");
            await player.Hands.Drag(target.Point, new Vector2(right, up));
        }

        /// <summary>Presses Escape, as soon as the screen accepts input.</summary>
        public async Task Back()
        {
            await player.Until(() => player.Machine.Pressable.Count > 0, "the screen to answer");
            await player.Hit(Key.Escape);
        }

        /// <summary>
        /// Closes everything that covers the lobby. Presses Escape for that, and if it doesn't help, the screen's main button or a random
        /// control.
        /// </summary>
        public async Task GoToLobby(float patience = Player.Patience)
        {
            // The tries are counted for each screen. Otherwise, the main button of the next screen would be pressed before Escape was tried
            // there.
            Dictionary<string, int> triesOn = [];
            for (var pages = 0; ; pages++)
            {
                await player.Until(() => player.IsInFirstMatch || player.Machine.Pressable.Count > 0, "anything to press", patience);
                if (player.IsInFirstMatch) await player.PlayFirstMatch();
                if (player.Screen == Screens.Lobby && !player.CanPress("TryAgain")) return;
                if (pages == MostPages) throw player.Failure("finds no way to the lobby");

                var tries = triesOn[player.Screen ?? ""] = triesOn.GetValueOrDefault(player.Screen ?? "", -1) + 1;
                var controls = player.Machine.Pressable;
                var main = controls.FindIndex(target => target.Control is GorvashButton button && button.Face == Theme.Gold);

                // A search may have found a match in the last moment.
                if (player.Machine.IsInMatch && player.Find("LeaveAnyway") is { } wayOut) await player.Click(wayOut);
                else if (tries % 3 == 0) await player.Hit(Key.Escape);
                else await player.Click(controls[tries % 3 == 1 && main >= 0 ? main : player.Random.Next(controls.Count)]);
                await player.Wait(.5f);
            }
        }

        /// <summary>
        /// Waits until a control can be pressed and has stopped moving. If it doesn't appear by itself, scrolls through the lists to find
        /// it.
        /// </summary>
        async Task<Reachable> Reach(string name, float seconds = Player.Patience)
        {
            const float Glance = 1.5f;

            // A list that opens at one of its pages scrolls past others first.
            Reachable? before = null, now = null;
            for (var waited = 0f; waited < Glance && !IsStill(); waited += .1f) await player.Wait(.1f);
            foreach (var list in player.Machine.Controls.Where(target => target.Control is ScrollView))
                if (!player.CanPress(name)) await player.LeafThrough(list, name);

            await player.Until(IsStill, $"'{name}' to press", seconds);
            return now!.Value;

            // A control that only sways a little counts as still.
            bool IsStill()
            {
                (before, now) = (now, player.Find(name));
                return before is { } a && now is { } b && a.Control == b.Control && Vector2.Distance(a.Point, b.Point) < 4;
            }
        }

        async Task LeafThrough(Reachable list, string name)
        {
            var view = (ScrollView)list.Control;
            player.Note($"scroll {list.Name}");
            await player.Hands.Wheel(list.Point, notches: 1000);
            await player.Wait(.6f);
            for (var page = 0; page < MostPages && !player.CanPress(name) && view.Offset < view.MaxOffset; page++)
            {
                await player.Hands.Wheel(list.Point, notches: -2);
                await player.Wait(.2f);
            }
        }
    }

    static bool IsNamed(Node node, string name)
    {
        var names = name.Split('/');
        if (node.Name != names[^1]) return false;

        var next = names.Length - 2;
        for (var above = node.Parent; above is not null && next >= 0; above = above.Parent)
            if (above.Name == names[next]) next--;
        return next < 0;
    }

    static bool Reads(Node node, string text) =>
        node.GetAllInChildren<Label>().Exists(label => label.IsRunning && label.Text.Equals(text, StringComparison.OrdinalIgnoreCase));
}
