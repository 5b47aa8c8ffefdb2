/*
 * Tests the backups of the save that the cloud account keeps, and the rules that roll a player
 * back to one. StartAt starts the game with a given stage in the save and waits for the login,
 * during which a backup is made. AddBackup adds further backups to the user, and RollsBack hands
 * rules to the store and tells whether one took hold.
 */
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.CloudClient;

public sealed class BackupTests : HeadlessGame
{
    private static CloudStore Store => CloudStore.Instance!;

    private static CloudGameUser User => Store.CurrentUser;

    [Fact]
    public void AVersionHasOneBackupWhichIsRenewedOnceADay()
    {
        // The second start on the same day leaves the backup at 3. A day later it is renewed to 5,
        // and there is still a single one.
        Assert.Equal(3, BackedUpStageAfterAStartAt(3));
        Assert.Equal(3, BackedUpStageAfterAStartAt(4));
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        Assert.Equal(5, BackedUpStageAfterAStartAt(5));
        Assert.DoesNotContain("password", User.BackUpDatas[0].Data);
    }

    [Fact]
    public void ARuleRestoresTheNewestBackupThatItAllowsOnce()
    {
        StartAt(20);
        foreach (int version in (int[])[5, 7, 9, 11])
        {
            // Each backup's stage equals its version, so the stage after a rollback tells which
            // one was restored.
            AddBackup(version, $$"""{"AvailabeStage":{{version}},"loginName":"before"}""");
        }

        string account = User.Account!;
        int running = GameEnviroment.Instance.clientVersionNumber;

        // Refused are the running version, a version below every backup, and a debug account that
        // matches only in part.
        Assert.False(RollsBack(Rule(running)));
        Assert.False(RollsBack(Rule(4)));
        Assert.False(RollsBack(new CloudRollBack { ToVersion = 10, DebugAccounts = $"other,{account}x" }));
        Assert.Equal(20, LocalUser.Current.StageAvailableCount);

        // This rule is not open but names the account. The newest backup up to 10 is 9; the same
        // limit then restores nothing more, not even 7.
        Assert.True(RollsBack(new CloudRollBack { ToVersion = 10, DebugAccounts = $"other,{account}" }));
        Assert.Equal(9, LocalUser.Current.StageAvailableCount);
        Assert.False(RollsBack(Rule(10)));

        // Of the two rules the lower one decides: 7 comes back, not 11. The account name stays,
        // although the backup holds another.
        Assert.True(RollsBack(Rule(12), Rule(8)));
        Assert.Equal((7, account), (LocalUser.Current.StageAvailableCount, User.Account));
    }

    [Theory]
    [InlineData("""{"AvailabeStage":""")]
    [InlineData("[3]")]
    [InlineData("{}")]
    [InlineData("""{"AvailabeStage":"many","Gold":0}""")]
    public void ABackupThatDoesntParseIsNeitherAnnouncedNorUsedUp(string data)
    {
        StartAt(20);
        AddBackup(1, "")["Value1"] = "no version";
        CloudBackUpData backup = AddBackup(5, data);

        // Stage 20 must survive, and the backup must stay unmarked, so that it doesn't count as
        // used.
        Assert.False(RollsBack(Rule(5)));

        Assert.Equal(("", 20, false), (backup.FinishedRollBack, LocalUser.Current.StageAvailableCount, Windows.IsVisible<UIMessageBox>()));
        Assert.Contains(Logged(LogLevel.Warning), line => line.Contains("a backup can't be read"));
    }

    private static CloudRollBack Rule(int toVersion) => new() { ToVersion = toVersion, IsOpen = true };

    private static CloudBackUpData AddBackup(int version, string data)
    {
        CloudBackUpData backup = User.CreatePublicData<CloudBackUpData>();
        backup.DataVersion = version;
        backup.Data = data;
        User.BackUpDatas.Add(backup);
        return backup;
    }

    /// <summary>
    /// The callback runs when the store lets the game go on, so its absence after half a second
    /// means that a rollback took over.
    /// </summary>
    private bool RollsBack(params CloudRollBack[] rules)
    {
        bool passed = false;
        Store.GameInformation.RollBacks = [.. rules];
        Store.RollBack(() => passed = true);
        Play(0.5);
        return !passed;
    }

    private void StartAt(int stage)
    {
        // The stage has to be in the save before Start, which reads it.
        SwitchTo("");
        DB.SetInt("StageAvailableCount", stage);
        Start();
        PlayUntil("UILogin");
        PlayUntil(() => CloudLoginManager.Instance!.CurrLoginState == KiiLoginState.LoginSuccess);
        Play(0.5);
    }

    /// <summary>As the server has it.</summary>
    private int BackedUpStageAfterAStartAt(int stage)
    {
        // The local data is blanked before the refresh, so the stage read below must have come
        // from the server.
        StartAt(stage);
        CloudBackUpData backup = Assert.Single(User.BackUpDatas);
        backup.Data = "";
        backup.Refresh();
        PlayUntilAnswered();
        return CloudJson.Read<int>(CloudJson.Parse(backup.Data)!["AvailabeStage"]);
    }
}
