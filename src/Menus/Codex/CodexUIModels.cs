namespace Gorvash.Menus;

/// A new entry has been discovered, and its reward waits.
enum eCodexEntryState { AVAILABLE, LOCKED, NEW }

/// A relic or a foe. Its state is read anew each time, so that a claim shows without the pages being built again.
sealed record CodexEntryUIModel(string Id, string Name, string Icon, Colour Tone, Func<eCodexEntryState> GetState)
{
    public eCodexEntryState State => GetState();

    public bool HasSkill { get; init; }

    /// What the first press pays.
    public IReadOnlyList<IResourceUIModel> Reward { get; init; } = [];
}

/// The relics that a league brings, or the foes of one set of waves.
sealed record CodexSectionUIModel(LeagueBadgeUIModel League, string Title, IReadOnlyList<CodexEntryUIModel> Entries);

sealed record CodexPageUIModel(IReadOnlyList<CodexSectionUIModel> Sections)
{
    public int UnclaimedAmount => Entries.Count(entry => entry.State == eCodexEntryState.NEW);

    public int DiscoveredAmount => Entries.Count(entry => entry.State != eCodexEntryState.LOCKED);

    /// A foe of several sections counts once.
    public IEnumerable<CodexEntryUIModel> Entries => Sections.SelectMany(section => section.Entries).DistinctBy(entry => entry.Id);
}

sealed record CodexMenuUIModel(CodexPageUIModel Relics, CodexPageUIModel Enemies);
