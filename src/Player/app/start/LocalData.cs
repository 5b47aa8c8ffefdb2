using System.Globalization;
using Foundation;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.App;

/// <summary>
/// Brings the player's saved state into memory when the game starts, and keeps count of versions, days
/// and starts. Loading takes its steps in the order in which they stand here.
/// </summary>
public static class LocalData
{
    /// <summary>Written into a new save, since some ask only whether they exist.</summary>
    private static readonly (string Key, int Value)[] Defaults =
    [
        ("HasBuyStartPack", 0),
        ("HasBuySalePackage", 0),
        ("LastShowSalePackageDay", 0),
        ("LastConfigDownloadDay", 0),
        ("UsePush", 1),
        ("HasGiveFacebookGold", 0),
        ("HasPay5MoreStepWithMoney", 0),
        ("ChallengeDay", 0),
        ("Reputation", 0),
        ("PetPoint", 0),
        ("Sentiment", 0),
        ("ChallengeTakePetCount", 1),
        ("NeedSaveUserInfo", 0),
        ("SentimentChance", 3),
        ("GuideRewardLevel", 0),
    ];

    private static bool FastEnter => GameEnviroment.Instance.FastEnter;

    /// <summary>The statistics can be long, so they are taken apart beside the other steps.</summary>
    /// <param name="runAsync">Runs a job, and then what follows from it on the main thread.</param>
    public static void LoadStatistics(Action<Action, Action> runAsync, Action? loaded = null)
    {
        string text = DB.GetString("GameStatistics");
        runAsync(() => LocalUser.Current.InitStatisticsData(text), () =>
        {
            if (LocalUser.Current.GameStatistics is null)
            {
                DB.KeepAside("GameStatistics");
                LocalUser.Current.InitStatisticsData("");
            }

            loaded?.Invoke();
        });
    }

    public static void LoadConfiguration()
    {
        CheckClientVersion();
        if (!FastEnter)
        {
            CloudLoginManager.LoadDownloadConfig();
        }

        CapsConfig.Reload();
    }

    public static void LoadPlayer()
    {
        LoadLocalData();
        GlobalVars.RefreshADInterval();
        CheckFirstRun();
        if (!FastEnter)
        {
            RefreshLoginCount();
        }
    }

    /// <summary>Settles what had to wait for the statistics, once all managers are there.</summary>
    public static void TakeStock()
    {
        PetManager.Instance?.SumPetLevel();
        LocalUser.Current.GameStatistics!.Init();
        ArchivementManager.Instance?.RefreshArchivement();
    }

    /// <summary>
    /// Saves what only changes by the second: at the end of a stage, every ten seconds, on pause and on
    /// quitting. What hasn't been read yet stays as it is, or nothing would be written over it.
    /// </summary>
    public static void SaveRunning(float playTime)
    {
        if (LocalUser.Current.Loaded)
        {
            DB.SetFloat("PlayTime", playTime);
            SteadyClock.SaveRunning();
            LocalUser.Current.GameStatistics?.Save();
        }
    }

    /// <summary>Notes a change of the game's version, which drops what was downloaded for the old one.</summary>
    private static void CheckClientVersion()
    {
        int current = GameEnviroment.Instance.clientVersionNumber;
        int last = DB.GetInt("ClientVersion");
        Log.Info("Cur client version", ("version", current), ("last", last));
        if (last == current)
        {
            GlobalVars.LastClientVersionNumber = DB.GetInt("LastClientVersion");
            return;
        }

        GlobalVars.LastClientVersionNumber = last == 0 ? current : last;
        DB.SetInt("LastClientVersion", GlobalVars.LastClientVersionNumber);
        DB.SetInt("RollbackVersion", last);
        DB.SetInt("ClientVersion", current);
        CloudConfig.Drop();
    }

    /// <summary>Fills the profile and everything else that is read from the save once.</summary>
    public static void LoadLocalData()
    {
        // Each section has the number under which a crash in it is reported.
        (int Step, Action<LocalUser> Load)[] sections =
            [(1, static _ => PrepareSave()), (2, LoadProgress), (6, LoadPerson), (7, LoadBelongings), (8, LoadScores), (12, LoadSession), (12, static _ => HeartManager.ReadHeart())];
        foreach ((int loadLocalDataStep, Action<LocalUser> load) in sections)
        {
            try
            {
                load(LocalUser.Current);
            }
            catch (Exception)
            {
                Analytics.DesignEvent($"Init crash at LoadLocalData {loadLocalDataStep}");
                throw;
            }
        }
    }

    private static void PrepareSave()
    {
        ServerFlag.Load();
        CloudInitializing.Instance?.PutOldTokenAside();
        foreach ((string key, int value) in Defaults)
        {
            if (!DB.HasKey(key))
            {
                DB.SetInt(key, value);
            }
        }
    }

    /// <summary>Sets up what a first start needs and reads the switches of effects and sound.</summary>
    private static void CheckFirstRun()
    {
        if (!DB.HasKey("PlayTime"))
        {
            DB.SetDate("StartDate", GlobalVars.TimeNow);
            DB.SetInt("MoreEffect", GameEnviroment.Instance.EffectLevel > 0 ? 1 : 0);
            DB.SetFloat("PlayTime", 0);
            DB.SetInt("Music", 1);
            DB.SetInt("SFX", 1);
        }

        GlobalVars.PlayDays = Math.Abs((GlobalVars.TimeNow - DB.GetDate("StartDate", GlobalVars.TimeNow)).Days);
        GameEnviroment.Instance.UseShaderEffects = DB.GetInt("MoreEffect") > 0;
        GlobalVars.UseMusic = DB.GetInt("Music", 1) == 1;
        GlobalVars.UseSFX = DB.GetInt("SFX", 1) == 1;
        GlobalVars.UseLevelCommmet = DB.GetInt("UseLevelCommmet", 1) != 0;
        LocalUser.Current.Loaded = true;
    }

    /// <summary>Counts this start: today, in total, and the days in a row.</summary>
    private static void RefreshLoginCount()
    {
        LocalUser user = LocalUser.Current;
        int lastDay = user.LastLoginDay;
        int today = SteadyClock.Today.DayOfYear;
        int yesterday = SteadyClock.Today.AddDays(-1).DayOfYear;
        DB.SetInt("OpenGameCount", DB.GetInt("OpenGameCount") + 1);
        if (today == lastDay)
        {
            user.LoginCountToday = DB.GetInt("LoginCountToday") + 1;
        }
        else
        {
            user.LoginCountToday = 0;
            user.LastLoginDay = today;
            DB.SetInt("LastLoginDay", today);
            DB.DeleteKey("VideoDaily");
            DB.DeleteKey("EveryDayFlag");
        }

        DB.SetInt("LoginCountToday", user.LoginCountToday);
        user.ContinuousLoginCount = DB.GetInt("ContinuousLoginCount");
        if (user.CheckEveryDayFlag("ContinuousLogin"))
        {
            user.ContinuousLoginCount = lastDay == yesterday ? user.ContinuousLoginCount + 1 : 1;
            DB.SetInt("ContinuousLoginCount", user.ContinuousLoginCount);
            Log.Info("Continue Login Count", ("days", user.ContinuousLoginCount));
        }

        Analytics.AttributionEvent(user.ContinuousLoginCount switch
        {
            3 => GameEnviroment.Instance.AttributionLoginDay3,
            7 => GameEnviroment.Instance.AttributionLoginDay7,
            _ => "",
        });
    }

    private static void LoadProgress(LocalUser user)
    {
        int stages = CapsConfig.TotalStageCount;
        user.StageStars = DB.GetIntArray("StageStars", 0, stages);
        user.StageScores = DB.GetIntArray("StageScores", 0, stages);
        user.RiddleStars = DB.GetIntArray("RiddleStars", 0, RiddleManager.LEVEL_NUM * RiddleManager.MAX_LEVEL);
        user.RiddleScores = DB.GetIntArray("RiddleScores", 0, RiddleManager.LEVEL_NUM * RiddleManager.MAX_LEVEL);
        user.SumStars();

        // Should a count be lost, the scores still tell how far the player has come.
        int won = Array.FindLastIndex(user.StageScores, score => score > 0) + 1;
        int available = DB.GetInt("StageAvailableCount");
        user.StageAvailableCount = Math.Min(available > 0 ? available : won + 1, stages);
        if (!DB.HasKey("StageAvailableCount"))
        {
            DB.SetInt("StageAvailableCount", user.StageAvailableCount);
        }

        user.FinishedStageCount = DB.GetInt("FinishedStageCount", -1);
        if (user.FinishedStageCount < 0)
        {
            user.FinishedStageCount = won;
            DB.SetInt("FinishedStageCount", user.FinishedStageCount);
            DB.SetInt("NeedSaveUserInfo", DB.GetInt("NeedSaveUserInfo") + 1);
        }

        user.CurStageNum = user.StageAvailableCount;
        user.NeedMoveHeadToNextStage = DB.GetInt("NeedMoveHeadToNextStage");
        user.StageFTUEFinished = DB.GetInt("StageFTUEFinished");
        user.CurMission = DB.GetInt("CurMission");
        user.CurMissionProgress = DB.GetInt("CurMissionProgress");
        user.TotalStep = DB.GetInt("TotalStep");
        GlobalVars.CurStageNum = user.StageAvailableCount;
        GlobalVars.TotalFailedCount = DB.GetInt("TotalFailedCount");
        GlobalVars.LocalTotalStageCount = DB.GetInt("LocalTotalStageCount", 160);
        GlobalVars.VersionUp = GlobalVars.LocalTotalStageCount == user.FinishedStageCount && user.FinishedStageCount < stages;
        DB.SetInt("LocalTotalStageCount", stages);
        LoadChallenge(user);
        LoadEvents(user);
    }

    /// <summary>Also while their features are closed: a merge with the cloud must find what the save holds.</summary>
    private static void LoadEvents(LocalUser user)
    {
        user.RiddleProgress = DB.GetIntArray("RiddleProgress", 0, RiddleManager.MAX_LEVEL);
        user.RiddleRewardProgress = DB.GetIntArray("RiddleRewardProgress", 0, RiddleManager.MAX_LEVEL);
        user.ActivityLevelRewardGet = DB.GetIntArray("ActivityLevelRewardGet", 0, ActivityManager.MAX_LEVEL);
        user.ActivityLevelStartTime = DB.GetInt("ActivityLevelStartTime");
        user.ActivityPhoneFareProgress = DB.GetInt("ActivityPhoneFareProgress");
        user.LoginGotRewardCount = DB.GetInt("LoginGotRewardCount");
    }

    private static void LoadChallenge(LocalUser user)
    {
        user.HasPassedChallenge = DB.GetIntArray("HasPassedChallenge", 0, 5);
        user.ChallengeTakePetCount = DB.GetInt("ChallengeTakePetCount", 1);
        user.Reputation = DB.GetInt("Reputation");
        user.LastOpenChallengeUIDay = DB.GetInt("LastOpenChallengeUIDay", -1);
        user.LastClickChallengeStartDay = DB.GetInt("LastClickChallengeStartDay", -1);
        GlobalVars.JoinChallengeDays = DB.GetInt("JoinChallengeDays");
        GlobalVars.JoinChallengeTimes = DB.GetInt("JoinChallengeTimes");
        ChallengeManager.CanGetChallengeRewardLevelToday = DB.GetIntArray("CanGetChallengeRewardLevelToday", 0, 5);
        bool reached = user.StageAvailableCount >= CapsConfig.Instance.OpenChallengeStageNum;
        ChallengeManager.HasOpenChallenge = GameEnviroment.Instance.UseChallenge && (reached || DB.GetInt("HasOpenChallenge") == 1);
        if (ChallengeManager.HasOpenChallenge)
        {
            DB.SetInt("HasOpenChallenge", 1);
        }
    }

    private static void LoadBelongings(LocalUser user)
    {
        user.Coins = Wallet.Count;
        user.FreeItems = DB.GetString("FreeItems");
        user.PetPoint = DB.GetInt("PetPoint");
        user.HasBuyGiftBags = DB.GetIntArray("HasBuyGiftBags", 0, CapsConfig.GiftBagMaxNum);
        user.HasBuyNewGiftBags = DB.GetIntArray("HasBuyNewGiftBags", 0, CapsConfig.GiftBagMaxNum);
        user.RemoveADS = DB.GetInt("RemoveAD");
        user.LukyDrawWithGoldCount = DB.GetInt("LukyDrawWithGoldCount");
        user.VipStartDay = DB.GetInt("VipStartDay");
        user.VipRewardedDay = DB.GetInt("VipRewardedDay");
        user.VipGetRewardDay = DB.GetInt("VipGetRewardDay");
        user.DailyGetRewardDay = DB.GetInt("DailyGetRewardDay");
        user.DailyRewardedDay = DB.GetInt("DailyRewardedDay");
        user.LastWatchChallengeVideoTick = DB.GetLong("LastWatchChallengeVideoTickL");
        user.LastWatchGiftTick = DB.GetLong("LastWatchGiftTickL");
        user.LastWatchFreeCoinsVideoTick = DB.GetLong("LastWatchFreeCoinsVideoTickL");
        user.LastWatchHeartVideoTick = DB.GetLong("LastWatchHeartVideoTickL");
        Wallet.NoteIfLow();
    }

    private static void LoadPerson(LocalUser user)
    {
        user.DisplayName = DB.GetString("DisplayName", "User");
        DB.SetString("DisplayName", user.DisplayName);
        user.LocalHead = DB.GetString("LocalHead", "1");
        if (int.TryParse(user.LocalHead, NumberStyles.None, CultureInfo.InvariantCulture, out int head))
        {
            user.LocalHead = Math.Min(head, 6).ToString(CultureInfo.InvariantCulture);
        }

        user.Sentiment = DB.GetInt("Sentiment");
        user.SentimentChance = DB.GetInt("SentimentChance", 3);
    }

    private static void LoadScores(LocalUser user)
    {
        user.HardScore = DB.GetFloat("HardScore", 15);
        user.HardScoresCountArray = DB.GetIntArray("HardScoresCountArray", 0, 25);
        user.PayScore = DB.GetFloat("PayScore", 15);
        user.PayScoresCountArray = DB.GetIntArray("PayScoresCountArray", 0, 25);
        if (GameEnviroment.Instance.ABTestIncreaseIAP)
        {
            user.IAPTest_UseCoinsIn1_15 = DB.GetInt("IAPTest_UseCoinsIn1_15");
            user.IAPTest_UseCoinsIn16_30 = DB.GetInt("IAPTest_UseCoinsIn16_30");
            user.IAPTest_UseCoinsIn31_40 = DB.GetInt("IAPTest_UseCoinsIn31_40");
            user.IAPTest_FailedCount1_15 = DB.GetInt("IAPTest_FailedCount1_15");
            user.IAPTest_FailedCount16_30 = DB.GetInt("IAPTest_FailedCount16_30");
            user.IAPTest_StepChange = DB.GetInt("IAPTest_StepChange");
            user.IAPTest_HideAd = DB.GetInt("IAPTest_HideAd") == 1;
        }
    }

    private static void LoadSession(LocalUser user)
    {
        user.LastLoginDay = DB.GetInt("LastLoginDay");
        user.LastLoginToServerDay = DB.GetInt("LastLoginToServerDay");
        GlobalVars.NeedPlayArearTip = DB.GetInt("NeedPlayArearTip");
        GlobalVars.UsePush = DB.GetInt("UsePush", 1);
        GlobalVars.NeedSaveUserInfo = DB.GetInt("NeedSaveUserInfo");
        GlobalVars.HasComment = DB.GetInt("HasComment");
        GlobalVars.ABTest = DB.GetInt("ABTest");
        GlobalVars.UserCode = DB.GetInt("UserCode");
        Array.Fill(GlobalVars.StartStageItem, PurchasedItem.None);
        FreeBooster.Load();
    }
}
