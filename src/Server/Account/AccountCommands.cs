namespace Gorvash.Server;

/// <summary>Another player's profile. Of their account it tells only the name and the trophies.</summary>
sealed class InspectUser() : PlayerCommand(Wire.InspectUser.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        var other = call.Players.FindById(call.Parameters.Text(Wire.InspectUser.User))
            ?? throw new Refusal(UserInspectErrorCodes.USER_DOES_NOT_EXISTS, "no player has that id");

        call.Reply[Wire.InspectUser.Inspected] = new UserInspectDynamicData
        {
            Statistics = other.Data.Statistics.Where(statistic => statistic.Value.IntValue != 0).ToDictionary(),
            GorvashCharacters = other.Data.Heroes,
            UserModel = new() { Nick = other.Account.Nick, Elo = other.Account.Elo },
        };
    }
}

sealed class UpdateNick() : PlayerCommand(Wire.UpdateNick.Path)
{
    public override void Run(Call call, Player player)
    {
        var name = call.Parameters.OptionalText(Wire.UpdateNick.Nick);
        if (!UserNameUtils.CheckNameValidity(name))
            throw new Refusal(ErrorCodes.UsedOrInvalidNick, "the name is too short, too long, or not just letters and digits");

        if (name != UserNameUtils.GetName(player.Account.Nick))
            player.Account.Nick = Nicks.Tag(name, call.Players, call.Chance)
                ?? throw new Refusal(ErrorCodes.UsedOrInvalidNick, "too many have that name");
        call.Reply.IncludeAccount();
    }
}

/// <summary>Sets the player's avatar, which friends can see. The client names its pictures, so any name is accepted.</summary>
sealed class ChangeAvatar() : PlayerCommand(Wire.ChangeAvatar.Path)
{
    public override void Run(Call call, Player player)
    {
        player.Account.Avatar = call.Parameters.Key(Wire.ChangeAvatar.Avatar);
        call.Reply.IncludeAccount();
    }
}

/// <summary>Stores where to send push messages for the session's player. The "id_user" that clients send is ignored.</summary>
sealed class UpdateToken() : PlayerCommand(Wire.UpdateToken.Path)
{
    public override void Run(Call call, Player player)
    {
        var platform = call.Parameters.OptionalText(Wire.UpdateToken.Platform);
        var language = call.Parameters.OptionalText(Wire.UpdateToken.Language);
        var token = call.Parameters.OptionalText(Wire.UpdateToken.Token, longest: 4096);
        call.Database.Execute($"REPLACE INTO push_tokens VALUES ({player.Id}, {platform}, {language}, {token})");
    }
}

/// <summary>Notes how far the player has come in a chapter, such as a tutorial. Level -1 says that it is done.</summary>
sealed class SetProgress() : PlayerCommand(Wire.SetProgress.Path)
{
    /// <summary>The most chapters that are stored for a player. The client chooses their names, so the number must be limited.</summary>
    const int MostChapters = 500;

    public override void Run(Call call, Player player)
    {
        var chapter = call.Parameters.Key(Wire.SetProgress.Chapter);
        var chapters = player.Data.Progress;
        if (chapters.Count >= MostChapters && !chapters.ContainsKey(chapter))
            throw Refusal.BadParameter(Wire.SetProgress.Chapter, "one already begun");

        var level = call.Parameters.Integer(Wire.SetProgress.CurrentLevel, least: -1);
        chapters[chapter] = new ProgressDynamicModel { Id = chapter, CurrentLevel = level };
    }
}
