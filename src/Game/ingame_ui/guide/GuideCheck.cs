/*
 * Parses the table of lessons and reports broken rules to the given ConfigCheck, going on after
 * most of them so that one run can name several. The public Check reads the whole table first,
 * then hands each lesson to the private one, which tests its key, its stage and its steps. A fault
 * in parsing is reported too, but then no lesson is looked at.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Game.Config;

namespace Game.IngameUi;

/// <summary>What the build demands of the built-in guided lessons.</summary>
internal static class GuideCheck
{
    private const int PicturePlaces = 9;

    /// <summary>The game passes over a member that it doesn't know; here it is a slip of the pen.</summary>
    private static readonly JsonSerializerOptions Strict = new() { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    public static void Check(ConfigCheck check, string table)
    {
        try
        {
            foreach ((string key, FtueProgress? lesson) in JsonSerializer.Deserialize<Dictionary<string, FtueProgress?>>(table, Strict) ?? [])
            {
                Check(check, key, lesson);
            }
        }
        catch (JsonException fault)
        {
            check.That(false, $"{FtueManager.File}: {fault.Message}");
        }
    }

    private static void Check(ConfigCheck check, string key, FtueProgress? lesson)
    {
        string file = $"{FtueManager.File} {key}";
        if (lesson is not { IsWhole: true })
        {
            That(false, "it has no steps, or a null in them");
            // The rules below read the steps and their strings, so a lesson with nulls can't go
            // further.
            return;
        }

        check.Stage(file, lesson.triggerStage);
        // GetFtueData finds a lesson by this key alone: stage 12 with type 0 must stand under
        // "12_0".
        That(key == FtueManager.KeyOf(lesson.triggerStage, lesson.ftueType), "the key isn't its stage and type");
        bool onMap = lesson.ftueType == FtueType.Map;
        foreach (FtueItem item in lesson.ftueItems)
        {
            Array.ForEach(item.Pages, page => check.Text(file, page));
            foreach (string picture in new[] { item.pic, item.headImage }.Where(name => name.Length > 0))
            {
                check.Picture(file, picture);
            }

            That(item.picturePos is >= 0 and < PicturePlaces, $"there is no place {item.picturePos} for a picture");
            That(item.pointToObjAnim is >= 0 and <= FtueAnim.Fades, $"there is no animation {item.pointToObjAnim}");
            That(item.Points || !item.lockEvent, $"{item.dialog} waits for a click on nothing");
            // On the map a step without a window comes up only through GetArrivedFtue, which
            // compares arrivedStage with the newest stage.
            That(!onMap || item.triggerWindow.Length > 0 || item.arrivedStage == lesson.triggerStage, $"{item.dialog} is never due");
            That(!item.HasSwap || (!onMap && item.to.IsAvailable() && !item.Points), $"{item.dialog} has a swap that can't be shown");
            // If a move has steps A and then B, a swap on B passes and one on A fails.
            That(!item.HasSwap || lesson.GetGameFtue(item.moveStep).SkipLast(1).All(step => !step.HasSwap), $"the swap of move {item.moveStep} isn't its last step");
        }

        void That(bool holds, string fault) => check.That(holds, $"{file}: {fault}");
    }
}
