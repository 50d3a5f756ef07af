using Gorvash.Economy;

namespace Gorvash.Menus;

abstract class TestRankingMenuUIModel(string name, int players, int ownPosition, string? heroId = null)
    : MenuSample<RankingMenuView>(name, RankingMenuLayout.Build)
{
    static readonly string[] Names = ["Tinka", "Bram", "Oskari", "Juniper", "Pell", "Sunniva", "WWWWWWWWWWWWWWW", "Wren"];

    protected override void Fill(RankingMenuView view)
    {
        view.Reset(TestUserInfoCharacterUIModel.All.Select(hero => new RankingCharacterFilterUIModel(hero.Id, hero.Name)), "HERO_DIZ");
        view.ShowChoice(new RankingBoard(IsLocal: heroId is not null, heroId));
        view.SetData(new([.. Enumerable.Range(1, players).Select(TestUserRankingUIModel)],
            TestUserRankingUIModel(ownPosition))
        {
            IsAlone = players == 1,
        });
    }

    UserRankingUIModel TestUserRankingUIModel(int position)
    {
        var isOwn = position == ownPosition;
        var trophies = position == 0 ? 0 : 12_345 / (position * position / 4 + 1) + 100 - position;
        var league = trophies switch { < 300 => "copper", < 800 => "moss", < 1500 => "moon", _ => "sun" };
        var badge = heroId is null
            ? GorvashRankingUISettings.GetRankingPositionUISettings(position).Face
            : GorvashLeaguesUISettings.GetLeagueVisualSettings(league).Icon;
        return new($"{position}", position, isOwn ? "Marlow" : Names[position % Names.Length], trophies, badge)
        {
            IsMyUser = isOwn,
            HasSeasonPass = position % 3 == 1,
        };
    }
}

sealed class RankingsSample() : TestRankingMenuUIModel("rankings", players: 100, ownPosition: 5);

sealed class HeroRankingsSample() : TestRankingMenuUIModel("rankings-hero", players: 100, ownPosition: 42, "HERO_ZODO");

sealed class NewRankingsSample() : TestRankingMenuUIModel("rankings-new", players: 3, ownPosition: 0);

sealed class LonelyRankingsSample() : TestRankingMenuUIModel("rankings-alone", players: 1, ownPosition: 1);

sealed class EmptyRankingsSample() : TestRankingMenuUIModel("rankings-empty", players: 0, ownPosition: 0);
