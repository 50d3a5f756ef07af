namespace Gorvash.Server;

/// Notes where push messages for the player go. Whose token it is, the session says; "id_user" is not asked.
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
