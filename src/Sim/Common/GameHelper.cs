namespace Gorvash.Sim;

public static class GameHelper
{
    public static bool ShouldBePaused(Frame frame)
    {
        ref var global = ref frame.Global;
        return global.IsGameOver || global.IsGamePaused;
    }
}
