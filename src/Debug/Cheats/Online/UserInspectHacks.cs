using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class UserInspectHacks(UserInspectService inspection, UserModel user, IJsonSystem json, DebugOutput output) : ICheats
{
    public string UserId { get; set; } = user.Id;

    public void InspectFriend()
    {
        var id = UserId;
        inspection.Inspect(
            id,
            found => output.Info($"#USER INSPECT# INSPECT {id}: {json.SerializeObject(found)}"),
            code => output.Info($"#USER INSPECT# {id} could not be inspected, code {code}"),
            isQuiet: true);
    }
}
