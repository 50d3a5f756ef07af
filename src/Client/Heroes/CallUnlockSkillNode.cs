/*
 * Asks the server to unlock one skill node, whose id is added as a request parameter.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class CallUnlockSkillNode(CallContext context) : CallSessionBinded(context, Wire.UnlockNode.Path)
{
    public string Id { set => AddParameter(Wire.UnlockNode.Node, value); }
}
