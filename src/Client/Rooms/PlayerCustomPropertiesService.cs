/*
 * Publishes the local player's state to a relay room as custom properties, and reads such
 * properties back from a player in typed form. A report of having joined triggers one write of the
 * full set; later the two bus events resend the hero's values, and the two setters change one flag
 * each. These paths all end in Write, which sends only while the client is in a room. The struct
 * and the service share the key constants, so reading and writing stay in step.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.Client.PlayerCustomPropertiesModel;

namespace Gorvash.Client;

/// <summary>Properties that a player has sent to the others in the room. They have default values until then.</summary>
readonly struct PlayerCustomPropertiesModel(RelayProperties properties)
{
    internal const string PLAYER_CUSTOM_PROPERTY_ELO = RelayProtocol.EloProperty, PLAYER_CUSTOM_PROPERTY_CUPS = "cups",
        PLAYER_CUSTOM_PROPERTY_IS_READY = "is_ready", PLAYER_CUSTOM_PROPERTY_IS_PLAYING = "is_playing";
    internal const string PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER = RelayProtocol.HeroProperty,
        PLAYER_CUSTOM_PROPERTY_SELECTED_SKIN = "selected_skin",
        PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER_LEVEL = RelayProtocol.HeroLevelProperty;

    public string? ClientId => properties.Text(RelayProtocol.PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID);
    public int Elo => properties.Number(PLAYER_CUSTOM_PROPERTY_ELO) ?? 0;
    /// <summary>
    /// The service fills this from the same hero.Elo as Elo, so the two agree after each of its
    /// hero writes.
    /// </summary>
    public int SelectedCharacterCups => properties.Number(PLAYER_CUSTOM_PROPERTY_CUPS) ?? 0;
    public string? SelectedCharacter => properties.Text(PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER);
    public string? SelectedSkin => properties.Text(PLAYER_CUSTOM_PROPERTY_SELECTED_SKIN);
    public int SelectedCharacterLevel => properties.Number(PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER_LEVEL) ?? 0;
    public bool IsReady => properties.Flag(PLAYER_CUSTOM_PROPERTY_IS_READY);
    public bool IsPlaying => properties.Flag(PLAYER_CUSTOM_PROPERTY_IS_PLAYING);

    /// <summary>
    /// The external id marks a player whose properties have been written. Without it, or for a null
    /// player, an empty set is used, so Elo reads 0 even if a rating is already there.
    /// </summary>
    public static PlayerCustomPropertiesModel GetPlayerCustomProperties(RelayPlayer? player) =>
        new(player?.Properties.ContainsKey(RelayProtocol.PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID) == true ? player.Properties : []);
}

/// <summary>Sends the local player's properties to the room: all of them after joining, and then every change.</summary>
public sealed class PlayerCustomPropertiesService(RelayClientWrapper relay, MultiplayerClientService client, IMessageBus bus)
    : IGameService, IRelayListener
{
    public GameFeature Feature => GameFeature.Multiplayer;

    public void Initialize()
    {
        relay.AddCallbacks(this);
        bus.Subscribe<OnCharacterSelected>(RefreshLocalPlayerCharacter);
        bus.Subscribe<OnCharacterSkinSelected>(RefreshLocalPlayerCharacter);
    }

    public void Dispose()
    {
        relay.RemoveCallbacks(this);
        bus.UnSubscribe<OnCharacterSelected>(RefreshLocalPlayerCharacter);
        bus.UnSubscribe<OnCharacterSkinSelected>(RefreshLocalPlayerCharacter);
    }

    public void SetLocalPlayerIsReady(bool isReady) => Switch(PLAYER_CUSTOM_PROPERTY_IS_READY, isReady);

    public void SetLocalPlayerIsPlaying(bool isPlaying) => Switch(PLAYER_CUSTOM_PROPERTY_IS_PLAYING, isPlaying);

    public void OnRelayReport(RelayReport report)
    {
        if (report is not RelayReport.JoinedRoom) return;

        RelayProperties own = new()
        {
            [RelayProtocol.PLAYER_CUSTOM_PARAMETER_EXTERNAL_ID] = client.GetClientId(),
            [PLAYER_CUSTOM_PROPERTY_IS_READY] = false,
            [PLAYER_CUSTOM_PROPERTY_IS_PLAYING] = false,
        };
        // The id and the hero's values go in one request, because readers take the id as the sign
        // that the rest can be read.
        Write(own.With(HeroProperties()));
    }

    /// <summary>
    /// Ignores the event's content and reads client.Hero again, so the hero must already be updated
    /// when the event is raised.
    /// </summary>
    void RefreshLocalPlayerCharacter<T>(T change) => Write(HeroProperties());

    RelayProperties HeroProperties()
    {
        var hero = client.Hero;
        return new()
        {
            [PLAYER_CUSTOM_PROPERTY_ELO] = hero.Elo,
            [PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER] = hero.HeroId,
            [PLAYER_CUSTOM_PROPERTY_SELECTED_SKIN] = hero.SkinId ?? "",
            [PLAYER_CUSTOM_PROPERTY_SELECTED_CHARACTER_LEVEL] = hero.Level,
            [PLAYER_CUSTOM_PROPERTY_CUPS] = hero.Elo,
        };
    }

    /// <summary>Sets a flag. The relay accepts that only if the flag had the opposite value, so a repeated call changes nothing.</summary>
    void Switch(string key, bool value)
    {
        // One key answers for both flags, because OnRelayReport first writes them together. After
        // that, SetLocalPlayerIsReady(true) sends is_ready = true and expects false. Before it,
        // the flag is sent without a condition.
        var isWritten = relay.LocalPlayer?.Properties.ContainsKey(PLAYER_CUSTOM_PROPERTY_IS_READY) == true;
        Write(new() { [key] = value }, expected: isWritten ? new() { [key] = !value } : null);
    }

    void Write(RelayProperties values, RelayProperties? expected = null)
    {
        // Outside a room the values are dropped, not queued. Joining sends the current hero
        // anyway, but starts both flags at false.
        if (relay.IsInRoom) relay.Send(new RelayRequest.SetPlayerProperties(values, expected));
    }
}
