namespace Gorvash.Workshop.Shell;

/// A clan as the last reply about it left it.
sealed class Clan(ClanDynamicModel data) : IModel
{
    public ClanDynamicModel Data => data;

    public string Id => data.Id;
    public string Name => data.Name;
    public string Description => data.Description;
    public string LeaderId => data.LeaderId;
    public int Score => data.Score;
    public int MaxMembers => data.MaxMembers;
    public string CountryCode => data.CountryCode;
    public int MembersCount => data.MembersCount;

    public IEnumerable<ClanMember> Members => data.Members.Values;

    public ClanMember? Leader => Members.FirstOrDefault(member => member.Id == LeaderId);

    public IEnumerable<string> VisualElements => data.Visuals.Keys;

    public string? GetVisualValue(string element) => data.Visuals.GetValueOrDefault(element);
}

readonly record struct ClanMemberJoinEvent(string ClanId) : IMessageBusEvent;

readonly record struct ClanMemberLeaveEvent(string ClanId) : IMessageBusEvent;
