using Gorvash.Client;

namespace Gorvash.Workshop;

/// Asks the asset provider for one name again and again, and shows each copy. The key 1 closes the bundles of the scene;
/// 2 hands the last copy back, which stays on the screen.
sealed class AtlasBundleTester(Scene lobby, IAssetProvider assets, IMessageBus bus, DebugOutput output) : ICheats
{
    const int OverTheMenus = 70, MostCopies = 40;

    readonly Stack<string> _loaded = [];

    Node? _parent;
    float _elapsed;

    /// A template, or else a picture.
    public string Asset { get; set; } = "currency_coin";

    /// The seconds from one copy to the next.
    public float MaxTime { get; set; } = 5;

    public void Start()
    {
        Stop();
        _parent = lobby.Add(new Node(nameof(AtlasBundleTester), Place.TopRight(1000, 400).Inset(Theme.SideMargin, 160))
        {
            new Canvas(layer: OverTheMenus),
            new GridLayout(88, 88, 12) { Align = Align.TopLeft },
            new Ticking(Tick),
        });
    }

    public void Stop()
    {
        _parent?.Destroy();
        _loaded.Clear();
        _elapsed = 0;
    }

    void Tick(NodeTree tree)
    {
        _elapsed += tree.Clock.Delta;
        if (_elapsed > MaxTime && _parent!.Children.Count < MostCopies) Load();

        if (tree.Input.WasPressed(Key.D1)) bus.Notify(new ExitSceneEvent());
        if (tree.Input.WasPressed(Key.D2) && _loaded.TryPop(out var name))
            output.Info($"#Assets# {name} was {(assets.UnloadResource(name) ? "handed back to its bundle" : "from no open bundle")}");
    }

    void Load()
    {
        _elapsed = 0;
        var copy = assets.ProvideResourceByName<SceneTemplate>(Asset)?.Make()
            ?? (assets.ProvideResourceByName<Sprite>(Asset) is { } picture ? new Node(Asset) { new Image(picture) } : null);

        if (copy is null)
        {
            output.Error($"#Assets# No provider has '{Asset}'.");
            Stop();
            return;
        }

        _parent!.Add(copy);
        _loaded.Push(Asset);
    }

    sealed class Ticking(Action<NodeTree> tick) : Component
    {
        protected override void OnUpdate() => tick(Tree);
    }
}
