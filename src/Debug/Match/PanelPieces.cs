namespace Gorvash.Debug;

/// <summary>Widgets for the start panel, built from pieces of the game's own screens.</summary>
static class PanelPieces
{
    extension(Gui gui)
    {
        public Gui.Group Panel(string name, Place place) =>
            gui.Inside(name, () => Panels.Plate(name, Theme.Panel, place).Holding(gui.Style.Scrolling(Place.Within(10))));

        /// <summary>Draws a hero on a podium. If `skinId` is null, the podium is empty.</summary>
        public void Toy(Place podium, float size, string? skinId, string name = "Toy")
        {
            gui.Put($"{name} {skinId}", () => skinId is null
                ? Pictures.Named("podium", podium)
                : Portraits.OnPodium(podium, size).With(new Wearing(skinId)));
        }

        public bool MainButton(string name, string caption, bool canBePressed)
        {
            var node = gui.Put(name, () => Buttons
                .Plain(name, Theme.Gold, Place.At(1372, 880, 500, 140), Labels.Blank("Caption", Theme.Big, Place.Within(new Edges(32, 0))))
                .With(new Presses()));

            node.GetInChildren<Label>()!.Text = caption;
            node.Require<GorvashButton>().Interactable = canBePressed;
            return node.Require<Presses>().Take();
        }
    }

    sealed class Wearing(string skinId) : Component
    {
        protected override void OnCreated() => Node.Require<HeroPicture>().Show(skinId);
    }

    sealed class Presses : Component
    {
        bool _isDue;

        public bool Take()
        {
            (var isDue, _isDue) = (_isDue, false);
            return isDue;
        }

        protected override void OnCreated() => Node.Require<GorvashButton>().onClick += () => _isDue = true;
    }
}
