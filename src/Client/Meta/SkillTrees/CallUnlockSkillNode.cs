/*
 * Adds the id of one skill node as a parameter to a session-bound unlock call.
 */
using Gorvash.Client.Backend;
using Gorvash.Economy;

namespace Gorvash.Client.Meta;

sealed class CallUnlockSkillNode(CallContext context) : CallSessionBinded(context, Wire.UnlockNode.Path)
{
    public string Id { set => AddParameter(Wire.UnlockNode.Node, value); }
}
