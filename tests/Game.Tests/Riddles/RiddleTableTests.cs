/*
 * Tests bad riddle tables in two places: in the running game, which must go on without the
 * riddles, and in the content check, which must name the fault. The first test rewrites files and
 * reloads the managers; the second hands tables to ConfigCheck in memory.
 */
using Foundation;
using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Tests.Riddles;

public sealed class RiddleTableTests : RiddleGame
{
    [Fact]
    public void ADamagedTableSwitchesOffOnlyWhatNeedsIt()
    {
        StartOnMap();
        // The loop deletes and overwrites tables, so it works on a copy of the content.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        foreach (string table in (string[])[RiddleRuleData.File, RiddleData.File])
        {
            // An empty table, a line that ends early, a word in place of a number, and null for a
            // file that is missing.
            foreach (string? text in (string?[])["", "Map2 1 24", "Map2 one 24 40 1 1 gold:5", null])
            {
                string path = Path.Combine(ConfigFiles.ContentFolder, "Config", $"{table}.txt");
                File.Delete(path);
                if (text is not null)
                {
                    File.WriteAllText(path, text);
                }

                BaseManager.ReloadAll();
                Hud.RefreshLeftOrRightMenu();
                Play(0.1);
                // Only a damaged RiddleData takes the manager away, so the board is gone and the
                // answer is null. With damaged rules the board stays and the answer is false.
                bool isOn = table != RiddleData.File;
                Assert.Equal((isOn, isOn ? false : null), (Sees("RiddleBoard"), RiddleManager.Instance?.CanAskFriendReduceTime(1)));
            }
        }

        Assert.All(TakeLog().Where(entry => entry.Level == Foundation.LogLevel.Error), entry => Assert.Matches("BoxStage|RiddleManager", $"{entry.Event} {string.Join(' ', entry.Values)}"));
    }

    [Fact]
    public void TheBuildNamesWhatIsWrong()
    {
        // Three entries are the most a box may have: a fourth is the first case's fault, and three
        // boxes of three make 9, over the limit of 8.
        const string Three = "gold:1,gold:1,gold:1";
        StartOnMap();
        var check = new ConfigCheck(Texts.Load(Path.Combine(ConfigFiles.ContentFolder, "Texts")), BuiltContent.LoadPictures().Has);
        (string Table, string Fault)[] cases =
        [
            ($"Map2 1 24 40 1 1 {Three},gold:1", "without 1 to 3 entries"),
            ($"Map2 1 24 40,50,60 1 3 {Three}|{Three}|{Three}", "more than 8 entries"),
            ("Map2 1 24 40,50 1 2 gold:1", "one star total each"),
            ("Map2 2 24 40 1 1 gold:1", "don't count up"),
            ("Map2 1 29 40 1 1 gold:1\nMap2 2 24 40 1 1 gold:1", "don't arrive in their order"),
            ("Map2 1 24 550 1 1 gold:1", "more stars than can be earned"),
            ("Map3 1 24 40 1 1 gold:1", "area of its stage"),
            ("Map2 1 24 40 1 1 item:77-1", "gives nothing"),
        ];
        Assert.All(cases, wrong => Assert.Contains(
            check.Try(new Dictionary<string, string> { [RiddleData.File] = wrong.Table }, new RiddleFeature().Check),
            found => found.Contains(wrong.Fault)));
        // Takes out of the log whatever the wrong tables have left there.
        TakeLog();
    }
}
