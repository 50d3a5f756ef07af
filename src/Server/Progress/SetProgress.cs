namespace Gorvash.Server;

/// Notes how far the player has come in a chapter, such as a tutorial. Level -1 says that it is done.
sealed class SetProgress() : PlayerCommand(Wire.SetProgress.Path)
{
    /// The client names the chapters, so something has to end the list.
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
