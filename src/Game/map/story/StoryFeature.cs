/*
 * Connects the story windows to the hooks of Feature. Moving and AddTo look at whichever of
 * UIComic, UIStory and UIDialog is shown, while Check needs no window: it goes through the area
 * stories and the dialog tables and reports entries whose stage, picture, text or group is
 * missing.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The comic, the stories of the areas and the scenes around stages.</summary>
internal sealed class StoryFeature : Feature
{
    /// <summary>
    /// A dialog counts as moving whenever it doesn't wait for a tap, so also during its title, on a
    /// timed line and while it leaves.
    /// </summary>
    public override string? Moving =>
        Windows.Shown<UIStory>() is { Board.IsTyping: true } || Windows.Shown<UIDialog>() is { Scene.WaitsForTap: false } ? "the story" : null;

    public override void AddTo(Dump dump) => dump.Add("story", () => new JsonObject
    {
        ["comic"] = Windows.Shown<UIComic>() is { } comic ? (comic.IsOver ? "Over" : "Playing") : null,
        ["line"] = (Windows.Shown<UIStory>()?.Board.Speech ?? Windows.Shown<UIDialog>()?.Scene.Speech)?.Line,
    });

    public override void Check(ConfigCheck check)
    {
        CheckAreas(check);
        CheckScenes(check, new DialogTables());
    }

    private static void CheckAreas(ConfigCheck check)
    {
        // Checked from both ends: first that each area has a line, then that each line has its
        // pictures and text.
        for (int area = 1; area <= MapAreas.Count; area++)
        {
            check.That(CapsConfig.AreaTips.Exists(line => line.BlockStage == area), $"AreaTip: area {area} has no story");
        }

        foreach (StoryData line in CapsConfig.AreaTips)
        {
            check.Picture("AreaTip", line.Img);
            check.Picture("AreaTip", StoryCast.ClueOf(line.BlockStage));
            check.Text("AreaTip", line.Content);
        }
    }

    private static void CheckScenes(ConfigCheck check, DialogTables tables)
    {
        // The first pool is left out. With pools [3, 5] and [5, 8], a StageStart scene passes for
        // stages 5 and 8 but not for 3.
        int[] laterRounds = [.. CapsConfig.Instance.ChallengeLeve.Skip(1).SelectMany(pool => pool)];
        foreach (DialogEvent scene in tables.Events.Values)
        {
            check.Stage("DialogEvent", scene.stageNum);
            check.That(Enum.IsDefined(scene.triggerPos), $"DialogEvent: stage {scene.stageNum} has no moment {scene.triggerPos}");
            check.That(tables.Groups.ContainsKey(scene.dialogGroupNum), $"DialogEvent: Dialog has no group {scene.dialogGroupNum}");
            check.That(
                scene.triggerPos != DialogTriggerPos.StageStart || laterRounds.Contains(scene.stageNum),
                $"DialogEvent: no later round of the challenge leads to stage {scene.stageNum}");
        }

        foreach (DialogData line in tables.Groups.Values.SelectMany(lines => lines))
        {
            // Except works on sets, so a picture used twice in a line is checked once, and None is
            // not looked up.
            foreach (string picture in new[] { line.headLeft, line.headRight, line.itemSprite }.Except([DialogData.None]))
            {
                check.Picture("Dialog", picture);
            }

            // A line without words is allowed; it may serve only its pictures or effects.
            if (line.Words.Length > 0)
            {
                check.Text("Dialog", line.Words);
            }
        }
    }
}
