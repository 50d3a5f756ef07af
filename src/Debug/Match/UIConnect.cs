using Gorvash.Sim;

namespace Gorvash.Debug;

/// <summary>
/// The regions to choose from. All of them are on the same relay, and only keep debug rooms apart, so that several can be open at once.
/// </summary>
sealed record RelayRegions(params RelayRegions.RegionInfo[] Regions)
{
    /// <summary>The region that "Best Region" chooses.</summary>
    public const string FixedRegion = "local";

    public static readonly RelayRegions Default = new(new RegionInfo("Second table", "second"), new RegionInfo("Third table", "third"));

    public IReadOnlyList<string> Options { get; } = ["Best Region", .. Regions.Select(region => region.Name)];

    public string TokenOf(int option) => Regions.ElementAtOrDefault(option - 1)?.Token ?? FixedRegion;

    /// <summary>Returns the index of a region's option. An unknown token gives 0, the first option.</summary>
    public int OptionOf(string token) => Array.FindLastIndex(Regions, region => region.Token == token) + 1;

    public sealed record RegionInfo(string Name, string Token);
}

/// <summary>The panel's first screen, for the player's name, hero, rating and region. The profile remembers most of that.</summary>
sealed class UIConnect(DebugRoom room, Preferences preferences, GorvashGameStaticModel game, UserModel user)
{
    static readonly Setting<int> LastElo = new("Sim.Demo.UIConnect.CharacterSelectedElo", 0);
    static readonly Setting<int> LastHero = new("Sim.Demo.UIConnect.LastSelectedCharacter", 0);
    static readonly Setting<int> LastLevel = new("Sim.Demo.UIConnect.LastCharacterLevelSelected", 1);
    static readonly Setting<string> LastRegion = new("Sim.Demo.UIConnect.LastSelectedRegion", "");

    static readonly RelayRegions Regions = RelayRegions.Default;

    readonly UICharacterConfig _config = new(game, preferences.Get(LastHero), preferences.Get(LastLevel));

    string _name = UserNameUtils.GetName(user.Nick.Value);
    int _region = Regions.OptionOf(preferences.Get(LastRegion));
    bool _isRegionPickerOpen;

    /// <summary>The player's rating. It becomes the room's rating if the player is the room's master.</summary>
    public int Elo => preferences.Get(LastElo);

    public void Draw(Gui gui)
    {
        gui.Toy(Place.At(230, 760, 560, 216), size: 700, _config.CharacterDataValue.ToLoadout(game).SkinId);

        using (gui.Panel("Player", Place.At(972, 176, 900, 672)))
        {
            gui.Heading("Your hero");
            _name = gui.TextField("Name", _name);
            _config.Draw(gui);
            if (gui.IntField("Rating", Elo) is var typed && typed != Elo) preferences.Set(LastElo, typed);
            _region = gui.ListPicker("Region", _region, Regions.Options, ref _isRegionPickerOpen);
            gui.Label("Skills are ids between commas, such as TALENT_EDGE.", Theme.Secondary);
            gui.Label("Start the same command again for a second player.", Theme.Secondary);
        }

        var isConnecting = room.State == DebugRoomState.Connecting;
        if (gui.MainButton("Connect", isConnecting ? "Connecting…" : "Connect", canBePressed: !isConnecting)) OnConnectClicked();
    }

    void OnConnectClicked()
    {
        preferences.Set(LastHero, _config.HeroIndex);
        preferences.Set(LastLevel, _config.CharacterDataValue.CharacterLevelSelected);
        preferences.Set(LastRegion, Regions.TokenOf(_region));

        var player = new RuntimePlayer { ELO = Math.Max(Elo, 0), PlayerName = _name, HasSeasonPass = false };
        room.Connect(Regions.TokenOf(_region), new Entrant(player, _config.CharacterDataValue.ToLoadout(game)));
    }
}
