namespace Gorvash.Server;

/// <summary>
/// The tables of "dynamicData" that are one player's alone. Each is read when it is first asked for, and stored as it is sent.
/// A feature can add a table in a part of this class in its own folder.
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

    public bool HasHero(string id) => Heroes.GetValueOrDefault(id) is { Unlocked: true };

    public bool HasSkin(string id) => Skins.GetValueOrDefault(id) is { IsUnlocked: true };
}
