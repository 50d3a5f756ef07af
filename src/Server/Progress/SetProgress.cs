namespace Gorvash.Server;

/// Notes how far the player has come in a chapter, such as a tutorial. Level -1 says that it is done.
sealed class SetProgress() : PlayerCommand("Progress/Set")
{
    /// The client names the chapters, so something has to end the list.
    const int MostChapters = 500;

    public override object Run(Call call, Player player)
    {
        var chapter = call.Parameters.Key("chapter");
        var chapters = player.Data.Progress;
        if (chapters.Count >= MostChapters && !chapters.ContainsKey(chapter)) throw Refusal.BadParameter("chapter", "one already begun");

        chapters[chapter] = new ProgressDynamicModel { Id = chapter, CurrentLevel = call.Parameters.Integer("current_level", least: -1) };
        return new { dynamicData = new { progress = chapters.Where(entry => entry.Key == chapter).ToDictionary() } };
    }
}
