using Game.App;
using Game.Board;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Rewards;

namespace Player.Tests.Login;

public sealed class SyncTests : LoginTest
{
    /// <summary>Keys of the save. The larger value holds.</summary>
    private static readonly string[] Numbers =
    [
        "ChallengeTakePetCount", "Reputation", "LoginGotRewardCount", "CurMission", "VipStartDay", "VipRewardedDay", "VipGetRewardDay", "DailyRewardedDay",
        "DailyGetRewardDay", "VideoDailyDay", "ActivityLevelStartTime", "ActivityPhoneFareProgress", "LukyDrawWithGoldCount",
    ];

    private static readonly (string Key, int Length)[] Lists =
    [
        ("StageStars", 180), ("StageScores", 180), ("RiddleScores", 90), ("RiddleStars", 90), ("HasBuyGiftBags", 100), ("HasBuyNewGiftBags", 100),
        ("HasPassedChallenge", 5), ("RiddleProgress", 30), ("RiddleRewardProgress", 30), ("ActivityLevelRewardGet", 7),
    ];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void TwoSavesEndWithTheBestOfBothButKeepTheirOwnBelongings(int parity)
    {
        Prepare("first", won: 8);
        Fill(parity, first: 3, last: 1);
        DB.SetInt("RemoveAD", 1);
        DB.SetInt("Coins", 900);
        DB.SetInt("PetPoint", 90);
        DB.SetString("Pets", "1,2,");
        DB.SetString("ArchivementData", "0,1,8,0");
        DB.SetString("DisplayName", "Marigold");
        LogIn();
        string head = User.LocalHead;
        string items = User.FreeItems;
        Assert.Equal((900, 90, items), (Login.CurrentUser.Get<int>("Gold"), Login.CurrentUser.ChallengeFriendPoint, Login.CurrentUser.Get<string>("Items")));

        Prepare("second", won: 4);
        Fill(1 - parity, first: 1, last: 3);
        DB.SetInt("Coins", 40);
        LogIn();
        Assert.Equal((12, true), (User.TotalStar, GlobalVars.Ads!.HasBuyRemoveAds));

        // What a start without a cloud finds was saved under the right key.
        Life.Cloud = CloudOptions.None;
        Start();
        PlayUntilLogin();
        Assert.All(Numbers, key => Assert.Equal(7, (int)Field(key)));
        Assert.All(Lists, list => Assert.Equal([3, .. new int[list.Length - 2], 3], (SavedNumbers)Field(list.Key)));
        Assert.Equal((9, 8, 1, "Marigold", head), (User.StageAvailableCount, User.FinishedStageCount, User.RemoveADS, User.DisplayName, User.LocalHead));
        Assert.Equal((40, 0, "1,2,", "0,1,"), (User.Coins, User.PetPoint, DB.GetString("Pets"), DB.GetString("ArchivementData")[..4]));
        Assert.Distinct(SyncedFields.All.Select(field => field.CloudKey));

        static object Field(string name) => typeof(LocalUser).GetProperty(name)!.GetValue(User)!;

        static void Fill(int parity, int first, int last)
        {
            foreach ((int i, string key) in Numbers.Index())
            {
                DB.SetInt(key, i % 2 == parity ? 7 : 2);
            }

            Array.ForEach(Lists, list => DB.SetIntArray(list.Key, [first, .. new int[list.Length - 2], last]));
        }
    }

    [Theory]
    [InlineData(3, 40, 4, 2, 4, 2)]
    [InlineData(4, 2, 3, 40, 4, 2)]
    [InlineData(4, 9, 4, 2, 4, 9)]
    [InlineData(4, 2, 4, 9, 4, 9)]
    public void ProgressStaysWithItsMission(int cloudMission, int cloudProgress, int localMission, int localProgress, int mission, int progress)
    {
        foreach ((string save, int id, int count) in ((string, int, int)[])[("first", cloudMission, cloudProgress), ("second", localMission, localProgress)])
        {
            Prepare(save, won: 6);
            DB.SetInt("CurMission", id);
            DB.SetInt("CurMissionProgress", count);
            LogIn();
        }

        Assert.Equal((mission, progress), (DB.GetInt("CurMission"), DB.GetInt("CurMissionProgress")));
        Assert.Equal((mission, progress), (Login.CurrentUser.Get<int>("CurrentMissionID"), Login.CurrentUser.Get<int>("CurMissionProgress")));
    }

    [Fact]
    public void AWalkThatWasMadeIsNotOwedAgain()
    {
        Prepare("", won: 6);
        DB.SetInt("NeedMoveHeadToNextStage", 1);
        LogIn();
        Journey.IsWalkDue = false;
        LogIn();
        Assert.False(Journey.IsWalkDue);
    }

    [Theory]
    [InlineData("StageAvailableCount")]
    [InlineData("FinishedStageCount")]
    [InlineData("CurMission")]
    public void AKillDuringTheMergeLosesNothingAndTheNextLoginEndsIt(string lastMerged)
    {
        Prepare("first", won: 12);
        DB.SetInt("CurMission", 9);
        DB.SetInt("CurMissionProgress", 1);
        LogIn();

        Prepare("second", won: 3);
        DB.SetIntArray("StageStars", [3, 3, 1]);
        DB.SetInt("CurMissionProgress", 50);
        Start();
        PlayUntil(() => DB.GetInt(lastMerged) > 8);
        Assert.Equal(KiiLoginState.Logining, Login.CurrLoginState);
        Die();

        LogIn();
        Assert.Equal((13, 12, 26, 9, 1), (Journey.Newest, User.FinishedStageCount, User.TotalStar, User.CurMission, User.CurMissionProgress));
        Assert.Equal(Localization.Get("DownloadProgress", 13, 4), Login.GetNewProgressMsg);
    }

    [Fact]
    public void ProgressFromTheAccountOpensTheTimeStagesBoxesThatItHasPassed()
    {
        Prepare("first", won: 36);
        LogIn();

        Prepare("second", won: 30);
        TimeStageSave.Write([33, 37, 41]);
        LogIn();
        Assert.Equal((37, 1), (Journey.Newest, TimeStageManager.Instance!.FinishedStageIndex));
    }

    /// <summary>The account knows its stages and nothing else, because the power has failed before its first upload.</summary>
    [Fact]
    public void StagesFromTheAccountBringTheirPetsAtOnce()
    {
        Prepare("first", won: 30);
        Start();
        Assert.Equal(KiiLoginState.Logining, Login.CurrLoginState);
        Die();

        Prepare("second", won: 3);
        int pets = -1;
        Start();
        Login.OnLoginStateChange += _ => pets = PetManager.Instance!.TotalLevel;
        PlayUntilLogin();
        Assert.Equal((30, 4), (User.FinishedStageCount, pets));
    }

    [Fact]
    public void WhatIsWonWhileTheMergeRunsStays()
    {
        Prepare("", won: 3);
        LogIn();
        Start();
        PlayUntil(() => GlobalVars.InitFinished);
        SavedNumbers scores = User.StageScores;
        int ticks = 0;
        PlayUntil(() =>
        {
            if (Login.CurrLoginState == KiiLoginState.Logining)
            {
                scores[User.FinishedStageCount++] = 777;
                User.StageAvailableCount++;
                ticks++;
            }

            return CloudLoginManager.Instance?.CurrLoginState == KiiLoginState.LoginSuccess;
        });
        Assert.InRange(ticks, 20, 50);
        Assert.Equal((3 + ticks, 4 + ticks, ticks), (User.FinishedStageCount, Journey.Newest, User.StageScores.Count(score => score == 777)));
    }

    /// <summary>Which has more stages.</summary>
    [Fact]
    public void TheProgressOfANewerGameOutlivesThisOne()
    {
        int[] stars = [.. Enumerable.Repeat(2, 249), .. new int[21]];
        Prepare("", won: 249);
        DB.SetIntArray("StageStars", stars);
        LogIn();
        Login.CurrentUser["Stars"] = string.Join(',', stars);
        Login.CurrentUser.Save(null, null);
        PlayUntilAnswered();

        LogIn();
        Assert.Equal(180, Journey.Newest);
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        StageBookkeeping.RefreshData(StageOutcome.Judge(180, TGameFailReason.None, 7000, 3) with { Statistics = new() });
        Login.UploadUserData();
        PlayUntilAnswered();
        stars[179] = 3;
        Assert.Equal((250, 249), (DB.GetInt("StageAvailableCount"), DB.GetInt("FinishedStageCount")));
        Assert.Equal(stars, DB.GetIntArray("StageStars"));
        Assert.Equal((250, 249, string.Join(',', stars)), (Login.CurrentUser.AvailabeStage, Login.CurrentUser.FinishedStageCount, Login.CurrentUser.Get<string>("Stars")));
    }

    [Fact]
    public void ADailyRewardTakenOnAMachineWhoseClockWasAheadHoldsUpTheNextForOneDay()
    {
        List<bool> due = [];
        foreach ((string save, int days) in ((string, int)[])[("first", 400), ("second", -400), ("second", 1)])
        {
            GameClock.Current.MoveCalendar(TimeSpan.FromDays(days));
            Prepare(save, won: 6);
            DB.SetInt("DailyGetRewardDay", DB.GetInt("DailyGetRewardDay"));
            DB.SetInt("ChallengeNoticeRepeats", 1);
            LogIn();
            due.Add(SignIn.IsDue && SignIn.Instance!.Take());
            PlayUntilAnswered();
        }

        Assert.Equal([true, false, true], due);
    }

    [Fact]
    public void ADailyRewardIsRepeatedForAVideoOnOneMachineOnly()
    {
        List<bool> taken = [];
        foreach (string save in (string[])["first", "second"])
        {
            Prepare(save, won: 6);
            DB.SetInt("DailyGetRewardDay", 0);
            LogIn();
            for (int times = 0; times < 2; times++)
            {
                taken.Add(SignIn.Instance!.Take());
                PlayUntilAnswered();
            }
        }

        Assert.Equal([true, true, false, false], taken);
    }

    [Fact]
    public void AStageThatCannotBeReadEndsNoLoginAndIsWrittenAnew()
    {
        Prepare("", won: 5);
        LogIn();
        Login.CurrentUser["AvailabeStage"] = "many";
        Login.CurrentUser.Save(null, null);
        PlayUntilAnswered();

        LogIn();
        Login.UploadUserData();
        PlayUntilAnswered();
        LogIn();
        Assert.Equal((6, 6), (Login.CurrentUser.AvailabeStage, Journey.Newest));
    }

    [Fact]
    public void AValueThatCannotBeReadCostsOnlyItsOwnFieldAndNoStageLiesBeyondTheLast()
    {
        Prepare("first", won: 5);
        LogIn();
        Login.CurrentUser["ChallengeReputation"] = "plenty";
        Login.CurrentUser["Scores"] = "1,x";
        Login.CurrentUser.AvailabeStage = 9000;
        Login.CurrentUser.Save(null, null);
        PlayUntilAnswered();

        Prepare("second", won: 2);
        DB.SetInt("Reputation", 4);
        LogIn();
        Assert.Equal((4, 5000, 10, CapsConfig.TotalStageCount), (User.Reputation, User.StageScores[1], User.TotalStar, Journey.Newest));
        Assert.All(Errors, error => Assert.Contains("ChallengeReputation", error));
        Assert.NotEmpty(Errors);
    }
}
