namespace Gorvash.Server;

/// <summary>
/// The tables of "dynamicData" that belong to one player alone. Each is loaded when it is first used, and stored in the same form in which
/// it is sent. A feature can add a table of its own, in a part of this class in the feature's folder.
/// </summary>
sealed partial class PlayerData
{
    public Dictionary<string, GameGorvashCharacterDynamicModel> Heroes => Records<GameGorvashCharacterDynamicModel>(Wire.Tables.Heroes);

    public Dictionary<string, GameSkinDynamicModel> Skins => Records<GameSkinDynamicModel>(Wire.Tables.Skins);

    public Dictionary<string, SkillNodeDynamicModel> SkillNodes => Records<SkillNodeDynamicModel>(Wire.Tables.SkillNodes);

    public Dictionary<string, TokenEntityDynamicModel> TokenEntities => Records<TokenEntityDynamicModel>(Wire.Tables.TokenEntities);

    public Dictionary<string, StatisticsDynamicModel> Statistics => Records<StatisticsDynamicModel>(Wire.Tables.Statistics);

    public Dictionary<string, ProgressDynamicModel> Progress => Records<ProgressDynamicModel>(Wire.Tables.Progress);

    public Dictionary<string, GameEloRewardDynamicModel> EloRewards => Records<GameEloRewardDynamicModel>(Wire.Tables.EloRewards);

    public Dictionary<string, GameCodexRewardsDynamicModel> CodexRewards =>
        Records<GameCodexRewardsDynamicModel>(Wire.Tables.CodexRewards);

    public Dictionary<string, GameFriendshipRewardDynamicModel> FriendshipRewards =>
        Records<GameFriendshipRewardDynamicModel>(Wire.Tables.FriendshipRewards);

    public SeasonPassEventDynamicModel SeasonPass
    {
        get => Table<SeasonPassEventDynamicModel>(Wire.Tables.SeasonPass);
        set => Replace(Wire.Tables.SeasonPass, value);
    }

    public int LastOnboardingMatchIndex
    {
        get => Table<int>(Wire.Tables.LastOnboardingMatchIndex);
        set => Replace(Wire.Tables.LastOnboardingMatchIndex, value);
    }
}
