using Gorvash.Sim;

namespace Gorvash.Debug;

/// There is one relay. Its regions keep debug rooms apart, so that several can be open at once.
sealed record RelayRegions(params RelayRegions.RegionInfo[] Regions)
{
    /// Where "Best Region" leads.
    public const string FixedRegion = "local";

    public static readonly RelayRegions Default = new(new RegionInfo("Second table", "second"), new RegionInfo("Third table", "third"));

    public IReadOnlyList<string> Options { get; } = ["Best Region", .. Regions.Select(region => region.Name)];

    public string TokenOf(int option) => Regions.ElementAtOrDefault(option - 1)?.Token ?? FixedRegion;

    /// The first option for a token that no region has.
    public int OptionOf(string token) => Array.FindLastIndex(Regions, region => region.Token == token) + 1;

    public sealed record RegionInfo(string Name, string Token);
}

/// The panel's first screen: who the player is to be. The profile remembers most of it.
sealed class UIConnect(DebugRoom room, Preferences preferences, GorvashGameStaticModel game, UserModel user)
{
    const string EloKey = "Sim.Demo.UIConnect.CharacterSelectedElo";
    const string HeroKey = "Sim.Demo.UIConnect.LastSelectedCharacter";
    const string LevelKey = "Sim.Demo.UIConnect.LastCharacterLevelSelected";
    const string RegionKey = "Sim.Demo.UIConnect.LastSelectedRegion";

    static readonly RelayRegions Regions = RelayRegions.Default;

    readonly UICharacterConfig _config = new(preferences.GetInt(HeroKey), preferences.GetInt(LevelKey, 1));

    string _name = UserNameUtils.GetName(user.Nick.Value);
    int _region = Regions.OptionOf(preferences.GetString(RegionKey));
    bool _isRegionPickerOpen;

    /// It becomes the room's, if the player is its master.
    public int Elo => preferences.GetInt(EloKey);

    public void Draw(Gui gui)
    {
        gui.Toy(Place.At(230, 760, 560, 216), size: 700, _config.CharacterDataValue.ToLoadout(game).SkinId);

        using (gui.Panel("Player", Place.At(972, 176, 900, 672)))
        {
            gui.Heading("Your hero");
            _name = gui.TextField("Name", _name);
            _config.Draw(gui);
            if (gui.IntField("Rating", Elo) is var typed && typed != Elo) preferences.SetInt(EloKey, typed);
            _region = gui.ListPicker("Region", _region, Regions.Options, ref _isRegionPickerOpen);
            gui.Label("Skills are ids between commas, such as TALENT_EDGE.", Theme.Secondary);
            gui.Label("Start the same command again for a second player.", Theme.Secondary);
        }

        var isConnecting = room.State == DebugRoomState.Connecting;
        if (gui.MainButton("Connect", isConnecting ? "Connecting…" : "Connect", canBePressed: !isConnecting)) OnConnectClicked();
    }

    void OnConnectClicked()
    {
        preferences.SetInt(HeroKey, _config.HeroIndex);
        preferences.SetInt(LevelKey, _config.CharacterDataValue.Level);
        preferences.SetString(RegionKey, Regions.TokenOf(_region));

        var player = new RuntimePlayer { ELO = Math.Max(Elo, 0), PlayerName = _name, HasSeasonPass = false };
        room.Connect(Regions.TokenOf(_region), new Entrant(player, _config.CharacterDataValue.ToLoadout(game)));
    }
}
