using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>`RankingPosition` counts from 1. `Badge` is the position's icon, or in a hero's ranking the league's icon.</summary>
sealed record UserRankingUIModel(string UserId, int RankingPosition, string UserName, int RankingElo, string Badge)
{
    public bool IsMyUser { get; init; }

    public bool HasSeasonPass { get; init; }
}

sealed record RankingMenuUIModel(IReadOnlyList<UserRankingUIModel> UserRankingModels, UserRankingUIModel MyUserRankingModel)
{
    /// <summary>True if the server accepts no other players, and the ranking therefore lists only this one.</summary>
    public bool IsAlone { get; init; }
}

sealed record RankingCharacterFilterUIModel(string CharacterId, string Name);

sealed class RankingUIService(
    RankingsSystem rankings,
    GorvashCharacterSystem heroes,
    CharacterSelectedService selection,
    CharactersUIService characters,
    LeaguesUIService leagues,
    UserModel user,
    CoreServerSettings server,
    KnownNames names,
    ISeasonPassOwner seasonPass)
{
    public string? OwnSkin => selection.GetCharacterSelected().Model.SelectedSkin;

    public IReadOnlyList<RankingCharacterFilterUIModel> GetAvailableCharacterFilters() =>
    [
        .. from hero in heroes.GetCharacters()
           where hero.Model.StaticModel.CanBeShown
           select new RankingCharacterFilterUIModel(hero.Id, characters.GetName(hero.Id)),
    ];

    public bool NeedsServer(RankingBoard board) => rankings.Expired(board);

    public void GetRankingMenuModel(RankingBoard board, Action<RankingMenuUIModel> onSuccess) =>
        rankings.Retrieve(board, ranking => onSuccess(ModelOf(ranking, board)));

    RankingMenuUIModel ModelOf(GorvashRankingModel ranking, RankingBoard board)
    {
        var own = new GorvashRankingItemModel
        {
            Id = user.Id,
            Nick = user.Nick.Value,
            RankingScore = ranking.Score,
            PremiumSeasonPass = seasonPass.IsPremiumPassUnlocked,
        };
        var namesakes = ranking.Select(row => row.Nick).ToLookup(NameKeyOf);
        return new(
            [.. ranking.Select((row, index) => RowOf(row, index + 1, board, namesakes))],
            RowOf(own, ranking.Position + 1, board, namesakes))
        {
            IsAlone = server.IsForOneOnly && ranking.All(row => row.Id == user.Id),
        };
    }

    static string NameKeyOf(string nick) => UserNameUtils.KeyOf(UserNameUtils.GetName(nick));

    UserRankingUIModel RowOf(GorvashRankingItemModel row, int position, RankingBoard board, ILookup<string, string> namesakes)
    {
        var badge = board.HeroId is null
            ? GorvashRankingUISettings.GetRankingPositionUISettings(position).Face
            : leagues.GetLeagueName(row.RankingScore).Look.Icon;
        return new(row.Id, position, names.Of(row.Nick, namesakes[NameKeyOf(row.Nick)]), row.RankingScore, badge)
        {
            IsMyUser = row.Id == user.Id,
            HasSeasonPass = row.PremiumSeasonPass,
        };
    }
}
