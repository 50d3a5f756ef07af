namespace Gorvash.Server;

/// Notes where push messages for the player go. Whose token it is, the session says; "id_user" is not asked.
sealed class UpdateToken() : PlayerCommand("User/UpdateToken")
{
    public override object? Run(Call call, Player player)
    {
        var (platform, language) = (call.Parameters.OptionalText("platform"), call.Parameters.OptionalText("language"));
        var token = call.Parameters.OptionalText("token", longest: 4096);
        call.Database.Execute($"REPLACE INTO push_tokens VALUES ({player.Id}, {platform}, {language}, {token})");
        return null;
    }
}
