using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.IngameUi;

/// <summary>What scripts can read of a lesson, and the build's look at the built-in ones.</summary>
internal sealed class LessonFeature : Feature
{
    public override string? Moving => Waits == LessonWait.Text ? "the lesson's text" : null;

    private static UIFTUE? Window => Windows.Existing<UIFTUE>();

    private static LessonWait Waits => Window?.Waits ?? LessonWait.None;

    public override void AddTo(Dump dump) => dump.Add("lesson", () => Window?.HasFtue() != true ? "none" : new JsonObject
    {
        ["line"] = Window.Item?.FTUEName ?? "none",
        ["waits"] = $"{Waits}",
    });

    public override void AddTo(Script script, InputCommands hand) => script.Add("until lesson", line =>
        GameCommands.Until(line, 2, () => Waits is not (LessonWait.None or LessonWait.Text), () => $"the lesson waits for {Waits}"));

    public override void Check(ConfigCheck check) => LessonCheck.CheckAll(check);
}
