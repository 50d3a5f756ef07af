using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>
/// What a feature adds to the lobby. Entries are found by their base class, not listed. Services are injected into their properties, such
/// as `Lobby`. In the lobby's sample there are no services, and only `Build` and `Preview` are called.
/// </summary>
abstract class LobbyEntry(LobbyPlace place)
{
    static readonly Type[] Kinds =
        [.. typeof(LobbyEntry).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(LobbyEntry)) && !type.IsAbstract)];

    public LobbyPlace Place => place;

    /// <summary>Whether the feature has anything to show now. What the tutorials have unlocked is checked elsewhere.</summary>
    public virtual bool IsAvailable => true;

    [Inject] public MainMenuController Lobby { protected get; init; } = null!;

    /// <summary>Marks for the corner of the place's usual button: `[Badges.Dot().When&lt;UnseenNews>()]`.</summary>
    protected virtual Node[] Alerts => [];

    public static LobbyEntry[] CreateAll() => [.. Kinds.Select(kind => (LobbyEntry)Activator.CreateInstance(kind)!)];

    /// <summary>Fills the place; by default with its usual button. If the node itself is a button, a click on it calls `Open`.</summary>
    public virtual Node Build() => LobbyPieces.ButtonFor(place).Holding(Alerts);

    /// <summary>Fills the entry's widgets with sample data.</summary>
    public virtual void Preview() { }

    /// <summary>Called when the lobby opens. Overrides call `RefreshOn`, `Lobby.On` and `Lobby.Keep` here.</summary>
    public virtual void SubscribeToEvents() { }

    /// <summary>Updates the entry's widgets, at every refresh of the lobby while it is available. Alerts refresh by themselves.</summary>
    public virtual void Refresh() { }

    public virtual void Open() { }

    protected void RefreshOn<TEvent>() where TEvent : IMessageBusEvent => Lobby.On<TEvent>(_ => Lobby.Refresh());
}

/// <summary>An entry that opens a screen: `sealed class ShopLobbyEntry() : LobbyEntry&lt;ShopMenuController>(LobbyPlace.Shop);`</summary>
abstract class LobbyEntry<TScreen>(LobbyPlace place) : LobbyEntry(place) where TScreen : IGorvashMenuController
{
    [Inject] public Lazy<TScreen> Screen { protected get; init; } = null!;

    public override void Open() => Screen.Value.ShowMenu();
}
