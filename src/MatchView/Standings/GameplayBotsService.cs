using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView;

public interface IGameplayBotsService
{
    bool NeedBots { get; }
    int FirstBotIndex { get; }
    int BotsAmount { get; }

    string GetBotNameForBot(int player);
}

/// <summary>Reads the bots from the match's configuration. A bot without a name is called by its number.</summary>
sealed class GameplayBotsService(SimulationRunner runner, Texts texts) : IGameplayBotsService
{
    public bool NeedBots => Config.FillWithBots;
    public int FirstBotIndex => Config.FirstBotIndex;
    public int BotsAmount => Config.BotsAmount;

    RuntimeConfig Config => runner.CurrentVerifiedFrame.RuntimeConfig;

    public string GetBotNameForBot(int player) => BotData.Of(runner.CurrentVerifiedFrame, player) is { BotName.IsEmpty: false } bot
        ? bot.BotName.ToString()
        : texts.Get("UI_BOT_NAME_FORMAT", player - FirstBotIndex + 1);
}
