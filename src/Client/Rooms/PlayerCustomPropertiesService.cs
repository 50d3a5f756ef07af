using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.Client.PlayerCustomPropertiesModel;

namespace Gorvash.Client;

/// What a player in a room has told the others. All is empty until they have.
readonly struct PlayerCustomPropertiesModel(RelayProperties properties)
{
    internal const string EloKey = RelayProtocol.EloProperty, CupsKey = "cups", IsReadyKey = "is_ready", IsPlayingKey = "is_playing";
    internal const string HeroKey = "selected_character", SkinKey = "selected_skin", LevelKey = RelayProtocol.HeroLevelProperty;

    public string? ClientId => properties.Text(RelayProtocol.AccountProperty);
    public int Elo => properties.Number(EloKey) ?? 0;
    public int SelectedCharacterCups => properties.Number(CupsKey) ?? 0;
    public string? SelectedCharacter => properties.Text(HeroKey);
    public string? SelectedSkin => properties.Text(SkinKey);
    public int SelectedCharacterLevel => properties.Number(LevelKey) ?? 0;
    public bool IsReady => properties.Flag(IsReadyKey);
    public bool IsPlaying => properties.Flag(IsPlayingKey);

    public static PlayerCustomPropertiesModel Of(RelayPlayer? player) =>
        new(player?.Properties.ContainsKey(RelayProtocol.AccountProperty) == true ? player.Properties : []);
}

/// Writes the local player's properties: all of them in each room that is joined, and again what changes.
public sealed class PlayerCustomPropertiesService(RelayClient relay, MultiplayerClientService client, IMessageBus bus)
    : IGameService, IRelayListener
{
    public GameFeature Feature => GameFeature.Multiplayer;

    public void Initialize()
    {
        relay.AddCallbacks(this);
        bus.Subscribe<CharacterSelectedEvent>(OnHeroChanged);
        bus.Subscribe<CharacterSkinSelectedEvent>(OnHeroChanged);
    }

    public void Dispose()
    {
        relay.RemoveCallbacks(this);
        bus.UnSubscribe<CharacterSelectedEvent>(OnHeroChanged);
        bus.UnSubscribe<CharacterSkinSelectedEvent>(OnHeroChanged);
    }

    public void SetLocalPlayerIsReady(bool isReady) => Switch(IsReadyKey, isReady);

    public void SetLocalPlayerIsPlaying(bool isPlaying) => Switch(IsPlayingKey, isPlaying);

    public void OnRelayReport(RelayReport report)
    {
        if (report is not RelayReport.JoinedRoom) return;

        RelayProperties own = new() { [RelayProtocol.AccountProperty] = client.ClientId, [IsReadyKey] = false, [IsPlayingKey] = false };
        Write(own.With(HeroProperties()));
    }

    void OnHeroChanged<T>(T change) => Write(HeroProperties());

    RelayProperties HeroProperties()
    {
        var hero = client.Hero;
        return new()
        {
            [EloKey] = hero.Elo,
            [HeroKey] = hero.HeroId,
            [SkinKey] = hero.SkinId ?? "",
            [LevelKey] = hero.Level,
            [CupsKey] = hero.Elo,
        };
    }

    /// Only from its opposite, so that saying the same twice is one change.
    void Switch(string key, bool value)
    {
        var isWritten = relay.LocalPlayer?.Properties.ContainsKey(IsReadyKey) == true;
        Write(new() { [key] = value }, expected: isWritten ? new() { [key] = !value } : null);
    }

    void Write(RelayProperties values, RelayProperties? expected = null)
    {
        if (relay.IsInRoom) relay.Send(new RelayRequest.SetPlayerProperties(values, expected));
    }
}
