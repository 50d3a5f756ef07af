namespace Gorvash.Workshop;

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
