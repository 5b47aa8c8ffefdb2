/*
 * Checks how the game's tables are validated, loaded, replaced by downloads and written back. The
 * tests of the check damage a copy of the content and compare the faults that ConfigCheck reports.
 * Those of downloads store texts with CloudConfig.Save and then call CapsConfig.Reload, without
 * which the old values would stay in force. The remaining ones cover editions, rewards, server
 * flags and lookups in the loaded tables.
 */
using Foundation;
using Game.App;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Config;

public sealed class ConfigTests : TestGame
{
    /// <summary>
    /// The unchanged content must give no fault at all; otherwise the exact lists expected further
    /// down could not hold.
    /// </summary>
    [Fact]
    public void TheBuiltInFilesHoldAllThatTheGameNeeds() => Assert.Empty(Check(ConfigFiles.ContentFolder, Features.Check));

    [Fact]
    public void TheCheckNamesFileAndKey()
    {
        // Four kinds of damage: a key that is missing, a number that is none, a bad value within a
        // row, and a name no longer found. Working on a copy keeps the real content as it is.
        string copy = ContentCopy.In(Folder);
        Change(copy, "Config/GameConfig.txt", "GameSpeed", "GameSpeeds");
        Change(copy, "Config/BuildConfig.txt", "OpenMissionStageNum\t\t\t6", "OpenMissionStageNum\t\t\tsix");
        Change(copy, "Config/HardScores.txt", "NoBomb\t-0.5", "NoBomb\thalf");
        Change(copy, "Config/BoardTimes.txt", "GoalFlight", "GaolFlight");

        List<string> faults = Check(copy, Features.Check);

        Assert.Contains(faults, fault => fault.Contains("GameConfig") && fault.Contains("GameSpeed"));
        Assert.Contains(faults, fault => fault.Contains("BuildConfig") && fault.Contains("OpenMissionStageNum") && fault.Contains("six"));
        Assert.Contains(faults, fault => fault.Contains("HardScores") && fault.Contains("NoBomb half"));
        Assert.Contains(faults, fault => fault.Contains("board") && fault.Contains("GoalFlight"));
    }

    [Fact]
    public void TheCheckLooksForThePicturesOfEachTable()
    {
        string copy = ContentCopy.In(Folder);
        Change(copy, "Config/AreaTip.txt", "\tOwlDry\t", "\tEule\t");
        Change(copy, "Config/Dialog.txt", "\tChicks\t", "\tKueken\t");
        Change(copy, "Config/DialogEvent.txt", "\t12\t", "\t13\t");
        Change(copy, "Config/DialogEvent.txt", "61\t0", "60\t0");
        Change(copy, "Config/BigGrids.txt", "BigGrid1\t5", "Idol\t5");
        Change(copy, "Config/GiftBag.txt", "GiftBag7", "Toolbox");

        // The faults come in the order in which the tables are checked, not in that of the changes
        // above, and nothing else may be reported.
        Assert.Equal(
            [
                "BigGrids: there is no picture Idol", "GiftBag: there is no picture Toolbox", "AreaTip: there is no picture Eule",
                "DialogEvent: no later round of the challenge leads to stage 60", "DialogEvent: Dialog has no group 13", "Dialog: there is no picture Kueken",
            ],
            Check(copy, Features.Check));
    }

    [Fact]
    public void TheCheckRefusesWhatATableNamesInVain()
    {
        // The content is sound, so only these extra calls can produce faults. They probe both
        // sides of each limit: the last stage is valid and 0 is not, item 29 exists and item 30
        // does not.
        List<string> faults = Check(ConfigFiles.ContentFolder, check =>
        {
            check.Text("Pets", "QuitText");
            check.Text("Pets", "Nope");
            check.Picture("Pets", "Nope");
            check.Stage("Pets", CapsConfig.TotalStageCount);
            check.Stage("Pets", 0);
            check.Item("Pets", 29);
            check.Item("Pets", 30);
        });

        Assert.Equal(["Pets: there is no text Nope", "Pets: there is no picture Nope", "Pets: there is no stage 0", "Pets: there is no item 30"], faults);
    }

    [Fact]
    public void ADownloadedFileStandsBeforeTheBuiltInOneButOnlyWhole()
    {
        // A complete file with one changed value, so the 55 is taken over and EatTime keeps its
        // 220.
        string whole = ConfigFiles.FindBuiltIn("GameConfig")!.Replace("PetSpinNeedPoint\t\t\t100", "PetSpinNeedPoint\t\t\t55");
        // The second row of HardLevel has no readable amount, which rejects the whole downloaded
        // table: its good row for stage 3 is gone as well, and the built-in stage 15 is back.
        CloudConfig.Save(new Dictionary<string, string> { ["GameConfig"] = whole, ["HardLevel"] = "3\tgold:1\n4\tgold:much" }, version: 3);
        CloudConfig.Restore();
        CapsConfig.Reload();

        Assert.Equal((55, 220), (CapsConfig.PetSpinNeedPoint, CapsConfig.Instance.BoardSettings.EatTime));
        Assert.Null(CapsConfig.GetHardStage(3));
        Assert.NotNull(CapsConfig.GetHardStage(15));

        // This file lacks the other keys, so it is refused as a whole. The value is 100 from the
        // built-in file, neither 7 nor the 55 from before.
        CloudConfig.Save(new Dictionary<string, string> { ["GameConfig"] = "PetSpinNeedPoint 7" }, version: 4);
        CapsConfig.Reload();

        Assert.Equal(100, CapsConfig.PetSpinNeedPoint);
        Assert.Equal(220, CapsConfig.Instance.BoardSettings.EatTime);
    }

    [Fact]
    public void OnlyATableThatTheGameCanDoWithoutMayComeEmpty()
    {
        // A file with nothing but a comment counts as empty too. Stages and items then come from
        // the built-in files, while an empty list of hard stages is accepted.
        CloudConfig.Save(new Dictionary<string, string> { ["LevelMap"] = "", ["Items"] = "// none", ["HardLevel"] = "" }, version: 3);
        CapsConfig.Reload();

        Assert.Equal((180, 30, 0), (CapsConfig.Instance.LevelMap.Count, CapsConfig.GameItems.Count, CapsConfig.HardStages.Count));
    }

    [Fact]
    public void ABadRowOfTheStagesCostsNothingButItself()
    {
        // Row 2 names no file and row 3 has no readable number, so both are skipped. Of the two
        // rows for stage 4 the first one wins, and a missing step change is 0.
        CloudConfig.Save(new Dictionary<string, string> { ["LevelMap"] = "1 Level1\n2\n3 Level3 much\n4 Level4 -2\n4 Level5" }, version: 3);
        CapsConfig.Reload();

        Assert.Equal([("1", "Level1", 0), ("4", "Level4", -2)], CapsConfig.Instance.LevelMap.Select(stage => (stage.Key, stage.Value.fileName, stage.Value.stepChange)));
    }

    [Theory]
    [InlineData("nothing in a file")]
    [InlineData("no base 64!")]
    [InlineData("H4sIAAAAAAAAAw==")]
    [InlineData("cut")]
    public void AStoredDownloadThatCannotBeReadToItsEndIsDropped(string stored)
    {
        // Long enough that half of what is stored still holds the beginning of a real download.
        CloudConfig.Save(new Dictionary<string, string> { ["GameConfig"] = new('x', 5000) }, version: 3);
        string content = DB.GetString("DownloadedConfigContent");
        // The cut length is rounded down to a multiple of 4, which keeps it valid Base64: 92
        // characters become 46, then 44. So the fault shows up only when unpacking. The case with
        // null unpacks well but holds no files.
        DB.SetString("DownloadedConfigContent", stored switch
        {
            "cut" => content[..(content.Length / 2 / 4 * 4)],
            "nothing in a file" => ZipHelper.GZipCompressString("""{"Items":null}"""),
            _ => stored,
        });

        CloudConfig.Restore();

        Assert.Empty(CloudConfig.LocalMap);
        // Content and version have to go together, or a version would remain on record whose files
        // are no longer there.
        Assert.False(DB.HasKey("DownloadedConfigContent"));
        Assert.False(DB.HasKey("DownloadedConfigVersion"));
    }

    [Fact]
    public void AnEditionOnlyChangesWhatItsFileSays()
    {
        // The version's text is made from its number, 113 giving "1.1.3".
        GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Wrenmarsh);

        Assert.Equal((SkinName.Wrenmarsh, 113, "1.1.3"), (GameEnviroment.Instance.CurSkin, GameEnviroment.Instance.clientVersionNumber, GameEnviroment.Instance.VersionString));
        Assert.Equal("Wrenmash-Skin13-GP", GameEnviroment.Instance.AnalyticsProject);
        Assert.True(GameEnviroment.Instance.OpenPiggy);
    }

    /// <summary>
    /// An item is written as id, amount and hours: 12-1-24 is one of item 12 for 24 hours, and
    /// without an amount it counts 0. Upper and lower case are the same, and an unknown kind such
    /// as coin is dropped. Offline, pet points and items turn into gold, for instance 10 points
    /// into 3.
    /// </summary>
    [Theory]
    [InlineData("gold:100,item:5-2", false, "Gold 100, Item 2 ItemInGame_Hammer")]
    [InlineData("Gold:5,item:12-1-24,item:12,coin:7", false, "Gold 5, Item 1 ItemPreGame_AddBomb 24h, Item 0 ItemPreGame_AddBomb")]
    [InlineData("petpoint:10,petpoint:8,item:24-3", true, "Gold 3, Gold 2, Gold 6")]
    public void RewardsAreWrittenAsShortTexts(string text, bool offline, string expected)
    {
        if (offline)
        {
            string copy = ContentCopy.In(Folder);
            // The mode is read from the environment file, so the line has to be added before Load.
            File.AppendAllText(Path.Combine(copy, "Enviroment.txt"), "OffLineMode True\n");
            GameEnviroment.Load(copy);
        }

        IEnumerable<string> rewards = CapsConfig.TranslateStrToRewards(text).Items.Select(reward =>
            $"{reward.Type} {reward.Value}{(reward.ItemId == PurchasedItem.None ? "" : $" {reward.ItemId}")}{(reward.TimeLimit > 0 ? $" {reward.TimeLimit}h" : "")}");

        Assert.Equal(expected, string.Join(", ", rewards));
    }

    [Fact]
    public void ServerFlagsHoldUntilOthersCome()
    {
        // Both flags are on before any were loaded from a server.
        Assert.Equal((1, 1), (ServerFlag.Instance.GetIntFlag("OpenPiggy"), ServerFlag.Instance.GetIntFlag("OpenTimeStage")));

        // Of two entries for one flag the first wins, so OpenPiggy stays 1. An entry without a
        // value is left out, and one that is no number gives the caller's default.
        ServerFlag.LoadServerFlag("OpenPiggy,1|OpenGift,0|bad|OpenPiggy,0|OpenAdLevel,many");

        Assert.Equal(1, ServerFlag.Instance.GetIntFlag("OpenPiggy"));
        // A flag that was sent as 0 is a real value and beats the default of 5.
        Assert.Equal(0, ServerFlag.Instance.GetIntFlag("OpenGift", 5));
        Assert.Equal(15, ServerFlag.Instance.GetIntFlag("OpenAdLevel", 15));
        Assert.False(ServerFlag.Instance.ContainsKey("bad"));
    }

    [Theory]
    [InlineData("GameConfig", "GuideRewards gold", "GuideRewards")]
    [InlineData("BuildConfig", "NoTweakStepLevels 3,x", "NoTweakStepLevels")]
    public void ADownloadedValueThatMakesNoSenseLeavesTheBuiltInFileInForce(string file, string line, string key)
    {
        // The bad line stands before an otherwise complete built-in file, so only its value can be
        // the reason for refusing the download.
        CloudConfig.Save(new Dictionary<string, string> { [file] = $"{line}\n{ConfigFiles.FindBuiltIn(file)}" }, version: 3);

        CapsConfig.Reload();

        Assert.Contains(key, Assert.Single(Errors));
        // These are the built-in file's values: three guide rewards and an empty list of step
        // levels. The single error has to name the key.
        Assert.Equal((3, 0), (CustomConfig.GuideRewards.Count, CapsConfig.Instance.NoTweakStepLevels.Length));
    }

    [Fact]
    public void WhatIsSavedReadsBackTheSame()
    {
        // Save writes into the content folder, so it is pointed at a copy before anything is
        // changed.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        (int, double) before = (CapsConfig.Instance.BoardSettings.EatTime, CapsConfig.Instance.BoardSettings.DropAcc);
        CapsConfig.StageTypeArray = [4, 5];
        CapsConfig.Instance.GameSpeed = 0;
        ConfigFiles.CanWrite = true;

        CapsConfig.Instance.Save();
        // A table that was never given a name has no file to go to, even while writing is allowed;
        // the last check makes sure that none appeared.
        new TextTable().Clear();
        ConfigFiles.CanWrite = false;
        CapsConfig.Reload();

        Assert.Empty(Errors);
        Assert.Equal(before, (CapsConfig.Instance.BoardSettings.EatTime, CapsConfig.Instance.BoardSettings.DropAcc));
        // Two stage types were set, and reading them back fills the list with zeros up to the
        // number of stages.
        Assert.Equal([4, 5, .. new int[CapsConfig.TotalStageCount - 2]], CapsConfig.StageTypeArray);
        Assert.False(File.Exists(ConfigFiles.WritePath("")));
    }

    [Fact]
    public void BigGridsFollowEachOtherAsInTheirTable()
    {
        CapsConfig config = CapsConfig.Instance;

        // The table holds 0, 1 and 2: the first has none before it and the last none after it. An
        // unknown id such as 7 gives null both ways instead of throwing.
        Assert.Equal([1, 2, null, null], new[] { 0, 1, 2, 7 }.Select(id => config.GetNextBigGridData(id)?.ID));
        Assert.Equal([null, 0, 1, null], new[] { 0, 1, 2, 7 }.Select(id => config.GetPreBigGridData(id)?.ID));
    }

    [Fact]
    public void PacksAndMembersRewardsAreReadWhenAskedFor()
    {
        // Both tables have loaders of their own, which must run before the lists are used.
        CapsConfig.LoadItemPacks();
        CapsConfig.Instance.LoadVIPRewardsMap();

        Assert.Equal((7, 80), (CapsConfig.GameItemPacks[0].PayIndex, CapsConfig.GameItemPacks[0].Coin));
        Assert.Equal("gold:40", CapsConfig.Instance.VipRewardsMap[7].ToString());
    }

    [Fact]
    public void RiddlesHaveNoHardStages()
    {
        Assert.Equal(15, CapsConfig.GetHardStage(15)?.StageNum);
        // GetHardStage depends on this global mode, so the same stage is hard in one mode and not
        // in the other.
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
        Assert.Null(CapsConfig.GetHardStage(15));
    }

    private static void Change(string content, string file, string old, string changed)
    {
        string path = Path.Combine(content, file);
        string text = File.ReadAllText(path);
        // Fails at once when the content no longer holds the old text; otherwise the replacement
        // would change nothing and the test would check an undamaged copy. Each occurrence is
        // replaced, not just the first.
        Assert.Contains(old, text);
        File.WriteAllText(path, text.Replace(old, changed));
    }

    /// <summary>
    /// Only the tables are read from the given folder. Texts come from the content folder in force
    /// and pictures from the built content, so damage to a copy's tables shows up against sound
    /// texts and pictures.
    /// </summary>
    private static List<string> Check(string content, Action<ConfigCheck> more) =>
        new ConfigCheck(Texts.Load(Path.Combine(ConfigFiles.ContentFolder, "Texts")), BuiltContent.LoadPictures().Has).Run(content, more);
}
