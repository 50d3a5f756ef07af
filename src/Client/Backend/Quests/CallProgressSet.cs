namespace Gorvash.Client.Backend;

/// Has the server remember how far the player has come in a tutorial or another chapter.
public sealed class CallProgressSet(CallContext context, PlayerModels models) : CallWithData(context, models, "Progress/Set")
{
    public string Chapter { set => AddParameter("chapter", value); }

    /// -1 says that the chapter is done.
    public int CurrentLevel { set => AddParameter("current_level", value); }
}
