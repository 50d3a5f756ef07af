using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Server;

/// <summary>
/// Gives a player a record for everything in the game data, since the client counts on finding one.
/// It runs at every sign-in, so that new content reaches old players, and it never touches a record that is there.
/// </summary>
static class Seeding
{
    public static void Complete(Player player, GorvashGameStaticModel game)
    {
        var data = player.Data;
        Fill(player.Account.Resources, game.resources.Keys.Except([ResourceStaticModel.Time]), id => game.resources[id].Initial);

        // Whatever the prices say, the first hero is free: nobody can play without one.
        Fill(data.Heroes, game.gorvashCharacters.Keys, id => new()
        {
            Id = id,
            SelectedSkinId = game.gorvashCharacters[id].defaultSkin,
            Unlocked = game.gorvashCharacters.IndexOf(id) == 0 || IsFree(game.gorvashCharacters[id], game),
        });
        Fill(data.Skins, game.skins.Keys, id => new() { Id = id, IsUnlocked = game.skins[id].UnlockedByDefault });
        Fill(data.SkillNodes, game.skillNodes.Keys, id => new() { Id = id });
        Fill(data.TokenEntities, game.tokenEntities.Keys, id => new()
        {
            TemplateId = id,
            Level = game.gorvashCharacters.Values.Any(hero => hero.tokenEntityId == id) ? 1 : 0,
        });
        Fill(data.Statistics, StatisticIds(game), id => new() { Id = id, StringValue = "" });
        Fill(data.EloRewards, game.eloRewards.Keys, id => new() { Id = id });
        Fill(data.CodexRewards, game.codexRewards.Keys, id => new() { Id = id });
        Fill(data.FriendshipRewards, game.friendshipRewards.Keys, id => new() { Id = id });
    }

    static bool IsFree(GameGorvashCharacterStaticModel hero, GorvashGameStaticModel game) =>
        hero.resourceAmount == 0 && !game.heroRoads.Values.Any(road => road.characters.Contains(hero.Id));

    static IEnumerable<string> StatisticIds(GorvashGameStaticModel game) =>
    [
        .. MatchStatistics(game.gorvashCharacters.Keys),
        .. game.relics.Keys.Concat(game.enemies.Keys).Select(id => id + DISCOVERED_SUFFIX),
        .. game.codexRewards.Values.Select(reward => reward.statistic).OfType<string>(),
        .. from quest in game.quests.Values
           from goal in (quest.goal_check ?? []).Zip(quest.goal_parameter ?? [])
           where goal.First == "CHECK_STATISTIC"
           select goal.Second,
    ];

    static void Fill<T>(Dictionary<string, T> records, IEnumerable<string> ids, Func<string, T> create)
    {
        foreach (var id in ids)
            if (!records.ContainsKey(id)) records[id] = create(id);
    }
}
