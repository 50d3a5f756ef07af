using Gorvash.Economy;

namespace Gorvash.Client;

/// Has the server remember how far the player has come in a tutorial or another chapter.
public sealed class CallProgressSet(CallContext context) : CallSessionBinded(context, Wire.SetProgress.Path)
{
    public string Chapter { set => AddParameter(Wire.SetProgress.Chapter, value); }

    /// -1 says that the chapter is done.
    public int CurrentLevel { set => AddParameter(Wire.SetProgress.CurrentLevel, value); }
}
