using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

static class Replies
{
    /// <summary>Asserts success, and that there is no null anywhere.</summary>
    public static JObject Ok(this JObject reply)
    {
        Assert.Equal((1, 99), ((int)reply["result"]!, (int)reply["errorCode"]!));
        Assert.DoesNotContain(reply.Descendants(), token => token.Type == JTokenType.Null);
        return reply;
    }

    public static void Refused(this JObject reply, int code) =>
        Assert.Equal($$"""{"result":2,"errorCode":{{code}}}""", reply.ToString(Newtonsoft.Json.Formatting.None));

    public static T At<T>(this JToken reply, string path) => reply.SelectToken(path, errorWhenNoMatch: true)!.ToObject<T>()!;

    public static string Nick(this JObject reply) => reply.Ok().At<string>("player.nick");

    public static (int Gems, int Money) Purse(this JObject reply) =>
        (reply.Ok().At<int>("player.resources.gems"), reply.At<int>("player.resources.money"));
}
