/*
 * Draws the pooled rows for clans and for members. `RefreshData` fills a row from its present
 * `Model`, and presses are passed to the `ClanMenu` found among the parents, so the rows work only
 * inside that menu.
 */
namespace Gorvash.Shell;

sealed class ClanRowWidget : PooledWidget<Clan>
{
    [Inject] readonly ClanSystem _clans = null!;
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Emblem = null!;
    [Assigned] internal Label Name = null!, Size = null!;
    [Assigned] internal GorvashButton OpenButton = null!, JoinButton = null!;

    public override void RefreshData()
    {
        Emblem.Load(ClanMenu.EmblemOf(Model));
        Name.Text = Model.Name;
        Size.Text = _texts.Get("SHELL_MEMBERS", Model.MembersCount, Model.MaxMembers);
        // Hidden from members of a clan, since `CheckIsFree` would refuse them on the server.
        JoinButton.Node.Active = !_clans.IsMember();
    }

    protected override void SubscribeToEventsInternal()
    {
        // `Model` is read at the press, not at subscription, so a reused row opens the clan it
        // shows now.
        On(OpenButton, () => Node.GetInParents<ClanMenu>()!.Open(Model));
        On(JoinButton, () => Node.GetInParents<ClanMenu>()!.Join(Model));
    }
}

sealed class ClanMemberWidget : PooledWidget<ClanMember>
{
    [Inject] readonly ClanSystem _clans = null!;

    [Assigned] internal IconWidget Rank = null!;
    [Assigned] internal Label Nick = null!, Elo = null!;
    [Assigned] internal GorvashButton KickButton = null!;

    public override void RefreshData()
    {
        var clan = Node.GetInParents<ClanMenu>()!.Shown;
        var leads = Model.Id == clan?.LeaderId;
        Rank.Load(leads ? "icon_crown" : "icon_profile");
        Nick.Text = Model.Nick;
        Elo.Text = $"{Model.Elo}";
        // A leader who looks at another clan gets no buttons. Their own row has none either, as
        // `KickFromClan` refuses that.
        KickButton.Node.Active = clan == _clans.OwnClan && _clans.CanKickPlayers() && !leads;
    }

    protected override void SubscribeToEventsInternal() => On(KickButton, () => Node.GetInParents<ClanMenu>()!.Kick(Model));
}
