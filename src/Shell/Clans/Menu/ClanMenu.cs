/*
 * Runs the clan screen: it turns presses into requests to `ClanSystem` and draws the answers.
 * `Shown` decides which clan the details describe, and `Refresh` switches between them and the
 * founding form. The answer to a change ends in `OnAnswer`, which warns about an error, closes an
 * opened clan and searches again. `ClanLayout` has to fill the assigned fields before the menu is
 * used.
 */
namespace Gorvash.Shell;

/// <summary>Shows the player's clan, or a form to found one, beside the clans that can be joined. Any of these can be opened.</summary>
sealed class ClanMenu : ShellMenu
{
    /// <summary>
    /// The order matters: the first is used for new clans and for unknown names, and the emblem
    /// button steps through the rest in turn.
    /// </summary>
    public static readonly string[] Emblems = ["league_moon", "league_sun", "league_moss", "league_copper"];

    const string EmblemElement = "emblem";

    [Inject] readonly ClanSystem _clans = null!;

    [Assigned] internal Node Founding = null!, Details = null!, NoneFound = null!;
    [Assigned] internal InputField NameField = null!, SearchField = null!, Description = null!;
    [Assigned] internal GorvashButton FoundButton = null!, SearchButton = null!, LeaveButton = null!, BackToOwnButton = null!;
    [Assigned] internal GorvashButton EmblemButton = null!;
    [Assigned] internal Label Price = null!, Name = null!, Size = null!;
    [Assigned] internal IconWidget Emblem = null!;
    [Assigned] internal BatchedWidgetsPool<ClanRowWidget, Clan> Found = null!;
    [Assigned] internal BatchedWidgetsPool<ClanMemberWidget, ClanMember> Members = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    List<Clan> _found = [];
    /// <summary>
    /// Another clan that the player is looking at. Null falls back to their own clan, or to the
    /// founding form if they have none.
    /// </summary>
    Clan? _opened;

    /// <summary>The clan whose details are shown. Null while the form to found one is shown instead.</summary>
    public Clan? Shown => _opened ?? _clans.OwnClan;

    /// <summary>Returns the picture of a clan's emblem. The name comes from another player, so only `Emblems` are accepted.</summary>
    public static string EmblemOf(Clan clan) => Array.Find(Emblems, emblem => emblem == clan.GetVisualValue(EmblemElement)) ?? Emblems[0];

    public void Open(Clan clan) => _clans.GetClan(clan.Id, (details, error) =>
    {
        _opened = details;
        // Success needs only a redraw. After an error `OnAnswer` drops `_opened` and fetches the
        // list again, since the clan may be gone.
        if (error == EClanOperationError.None) Refresh();
        else OnAnswer(error);
    });

    public void Join(Clan clan) => _clans.Join(clan.Id, (_, error) => OnAnswer(error));

    /// <summary>
    /// Needs an own clan. `ClanMemberWidget` meets this by offering the button only while the clan
    /// shown is `OwnClan`.
    /// </summary>
    public void Kick(ClanMember member) => _clans.KickPlayer(_clans.OwnClan!.Id, member.Id, OnAnswer);

    protected override void InitializeInternal()
    {
        NameField.Hint = SearchField.Hint = Texts.Get("SHELL_CLAN_NAME");
        NameField.Submitted += _ => UnlessWaiting(Create);
        SearchField.Submitted += _ => UnlessWaiting(Search);
        Description.Hint = Texts.Get("SHELL_CLAN_DESCRIPTION");
        Description.MaxLength = ClanDynamicModel.LongestDescription;
        Description.Submitted += text => UnlessWaiting(() => _clans.UpdateDescription(text.Trim(), (_, error) => OnAnswer(error)));
    }

    protected override void PostShow() => Search();

    protected override void SubscribeToEventsInternal()
    {
        On(SearchButton, Search);
        On(FoundButton, Create);
        On(LeaveButton, () => _clans.Leave(_clans.OwnClan!.Id, OnAnswer));
        On(BackToOwnButton, () =>
        {
            // Needs no request, because `Shown` then falls back to the clan that `ClanSystem`
            // already holds.
            _opened = null;
            Refresh();
        });
        On(EmblemButton, () =>
        {
            // Steps to the next emblem and wraps round: of four, index 3 leads to (3 + 1) % 4 = 0.
            // `EmblemOf` returns only names from the list, so `IndexOf` finds each of them.
            var next = Emblems[(Array.IndexOf(Emblems, EmblemOf(_clans.OwnClan!)) + 1) % Emblems.Length];
            _clans.UpdateVisuals(new() { [EmblemElement] = next }, (_, error) => OnAnswer(error));
        });
    }

    protected override void Refresh()
    {
        Founding.Active = Shown is null;
        Details.Active = Shown is not null;
        Price.Text = $"{_clans.Rules.clan_creation_resource_amount}";
        Found.Show(_found);
        NoneFound.Active = _found.Count == 0;
        if (Shown is { } clan) ShowDetails(clan, isOwn: clan == _clans.OwnClan);
    }

    void ShowDetails(Clan clan, bool isOwn)
    {
        Name.Text = clan.Name;
        Size.Text = Texts.Get("SHELL_MEMBERS", clan.MembersCount, clan.MaxMembers);
        Emblem.Load(EmblemOf(clan));
        // Only the leader may edit, and only while looking at their own clan. The visibility of
        // the description below depends on this value, so it must be set first.
        EmblemButton.Interactable = Description.Interactable = isOwn && _clans.IsLeader();
        // A refresh can come while the leader is typing, and would otherwise replace the
        // unfinished text.
        if (!Description.IsEditing) Description.Text = clan.Description;
        // An empty description stays visible to the leader, who needs the field to write one.
        // Others see it only if there is text.
        Description.Node.Active = Description.Interactable || clan.Description != "";
        LeaveButton.Node.Active = isOwn;
        BackToOwnButton.Node.Active = !isOwn;
        Members.Show(clan.Members);
    }

    /// <summary>
    /// Guards the `Submitted` events of the text fields against a second request while one is under
    /// way. The action is dropped, not kept for later.
    /// </summary>
    void UnlessWaiting(Action act)
    {
        if (!IsWaitingForServer) act();
    }

    void Create()
    {
        var name = NameField.Text.Trim();
        // Checking here gives the warning without a request. `CreateClan` applies the same rule on
        // the server.
        if (!ClanDynamicModel.IsValidName(name)) Warn(EClanOperationError.InvalidName);
        else _clans.Create(name, "", new() { [EmblemElement] = Emblems[0] }, (_, error) => OnAnswer(error));
    }

    void Search()
    {
        // Blanks are trimmed first, so a field with only spaces asks for suggestions as an empty
        // one does.
        if (SearchField.Text.Trim() is { Length: > 0 } name) _clans.Find(name, OnFound);
        else _clans.FindSuggestions(OnFound);

        // A missing list becomes an empty one, because `Refresh` counts and shows `_found` without
        // a null check.
        void OnFound(List<Clan>? clans, EClanOperationError error) => _found = clans ?? [];
    }

    /// <summary>
    /// Searches again after each answer: other players may have changed something, which is also the usual reason for errors.
    /// </summary>
    void OnAnswer(EClanOperationError error)
    {
        if (error != EClanOperationError.None) Warn(error);
        // Goes back to the own clan, so that a player who joined the clan they had opened sees it
        // as a member.
        _opened = null;
        Search();
    }

    void Warn(EClanOperationError error) => Warning.Show(Texts.Explain((int)error));
}
