using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// What a feature puts into the lobby. It is found, not listed. It has its services injected, like `Lobby` here,
/// but none in the lobby's sample: there only `Build` and `Preview` are called.
abstract class LobbyEntry(LobbyPlace place)
{
    static readonly Type[] Kinds =
        [.. typeof(LobbyEntry).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(LobbyEntry)) && !type.IsAbstract)];

    public LobbyPlace Place => place;

    /// Whether the feature has anything to show now. What the tutorials have unlocked is not its concern.
    public virtual bool IsAvailable => true;

    [Inject] public MainMenuController Lobby { protected get; init; } = null!;

    /// Marks for the corner of the place's usual button: `[Badges.Dot().When<UnseenNews>()]`.
    protected virtual Node[] Alerts => [];

    public static LobbyEntry[] CreateAll() => [.. Kinds.Select(kind => (LobbyEntry)Activator.CreateInstance(kind)!)];

    /// Fills the place; by default with its usual button. If the node itself is a button, a click on it calls `Open`.
    public virtual Node Build() => LobbyPieces.ButtonFor(place).Holding(Alerts);

    /// Gives its widgets sample data.
    public virtual void Preview() { }

    /// The moment for `RefreshOn`, `Lobby.On` and `Lobby.Keep`.
    public virtual void SubscribeToEvents() { }

    /// Gives its widgets their models, at every refresh of the lobby while it is available. Alerts refresh by themselves.
    public virtual void Refresh() { }

    public virtual void Open() { }

    protected void RefreshOn<TEvent>() where TEvent : IMessageBusEvent => Lobby.On<TEvent>(_ => Lobby.Refresh());
}

/// An entry that opens a screen: `sealed class ShopLobbyEntry() : LobbyEntry<ShopMenuController>(LobbyPlace.Shop);`
abstract class LobbyEntry<TScreen>(LobbyPlace place) : LobbyEntry(place) where TScreen : IGorvashMenuController
{
    [Inject] public Lazy<TScreen> Screen { protected get; init; } = null!;

    public override void Open() => Screen.Value.ShowMenu();
}
