/*
 * Opens the lessons to scripts and to the build, reading their state from FtueManager and the
 * running UIFTUENew. The dump tells which lesson is due, its page and what it waits for; one
 * command holds a script until the lesson waits for more than its text, and another replaces the
 * table. With no lesson window running, the wait counts as None.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.IngameUi;

/// <summary>The guided lessons: what scripts can read of them, and the build's look at their table.</summary>
internal sealed class GuideFeature : Feature<FtueManager>
{
    public override string? Moving => Waits == LessonWait.Text ? "the guided lesson's text" : null;

    private static LessonWait Waits => UIFTUENew.Running?.Waits ?? LessonWait.None;

    public override void AddTo(Dump dump) => dump.Add("guide", () => Only<FtueManager>.Instance?.Due is not { } lesson ? "none" : new JsonObject
    {
        ["lesson"] = FtueManager.KeyOf(lesson.triggerStage, lesson.ftueType),
        ["line"] = UIFTUENew.Running is { } window ? window.Item.Pages[window.Page] : "none",
        ["waits"] = $"{Waits}",
    });

    public override void AddTo(Script script, InputCommands hand)
    {
        script.Add("until guide", line =>
            GameCommands.Until(line, 2, () => Waits is not (LessonWait.None or LessonWait.Text), () => $"the guided lesson waits for {Waits}"));
        script.Add("guide", line => Download(string.Join(' ', line.Words[1..])));
    }

    public override void Check(ConfigCheck check) => GuideCheck.Check(check, ConfigFiles.Find(FtueManager.File) ?? "");

    /// <summary>As if the server had sent this table.</summary>
    internal static void Download(string table)
    {
        // The order matters: the table must be saved before it is read, and once loading has
        // finished InitFtue does nothing unless a reload is flagged. It then reads at once, not
        // beside the main thread.
        CloudConfig.Save(new Dictionary<string, string>(CloudConfig.LocalMap) { [FtueManager.File] = table }, version: 1);
        FtueManager.SetNeedReload();
        FtueManager.Instance.InitFtue();
    }
}
