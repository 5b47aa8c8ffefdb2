using System.Globalization;
using Foundation;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.App;

/// <summary>
/// Repairs the player's saved state when the game starts, brings into memory what is kept there too, and notes a new
/// version. <see cref="PlayerLoading"/> says when.
/// </summary>
public static class LocalData
{
    /// <summary>Stand in each save from its first start on.</summary>
    private static readonly (string Key, int Value)[] Defaults =
    [
        ("HasBuyStartPack", 0),
        ("HasBuySalePackage", 0),
        ("LastShowSalePackageDay", 0),
        ("LastConfigDownloadDay", 0),
        ("HasPay5MoreStepWithMoney", 0),
        ("ChallengeDay", 0),
        ("GuideRewardLevel", 0),
    ];

    /// <summary>Of the first start of all.</summary>
    internal static readonly Saved<DateTime> StartDate = new("StartDate", default);

    private static readonly Saved<float> SavedPlayTime = new("PlayTime", 0);
    private static readonly Saved<int> ClientVersion = new("ClientVersion", 0);

    /// <summary>Seconds, in all starts before this one.</summary>
    public static float PlayTime => SavedPlayTime.Value;

    private static bool FastEnter => GameEnviroment.Instance.FastEnter;

    /// <summary>The statistics can be long, so they are taken apart beside the other steps.</summary>
    /// <param name="runAsync">Runs a job, and then what follows from it on the main thread.</param>
    public static void LoadStatistics(Action<Action, Action> runAsync, Action? loaded = null)
    {
        string text = StatisticsData.Text.Value;
        runAsync(() => LocalUser.Current.InitStatisticsData(text), () =>
        {
            if (LocalUser.Current.GameStatistics is null)
            {
                StatisticsData.Text.KeepAside();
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
            SavedPlayTime.Value = playTime;
            SteadyClock.SaveRunning();
            LocalUser.Current.GameStatistics?.Save();
        }
    }

    /// <summary>Notes a change of the game's version, which drops what was downloaded for the old one.</summary>
    private static void CheckClientVersion()
    {
        int current = GameEnviroment.Instance.clientVersionNumber;
        int last = ClientVersion.Value;
        Log.Info("Cur client version", ("version", current), ("last", last));
        if (last == current)
        {
            return;
        }

        GlobalVars.LastClientVersionNumber = last == 0 ? current : last;
        CloudStore.RollbackVersion.Value = last;
        ClientVersion.Value = current;
        CloudConfig.Drop();
    }

    /// <summary>Repairs the profile, and sets what follows from it.</summary>
    public static void LoadLocalData()
    {
        // Each section has the number under which a crash in it is reported.
        (int Step, Action Load)[] sections =
            [(1, PrepareSave), (2, LoadProgress), (6, LoadPerson), (7, Wallet.NoteIfLow), (12, BoosterChoice.Clear), (12, HeartManager.ReadHeart)];
        foreach ((int loadLocalDataStep, Action load) in sections)
        {
            try
            {
                load();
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
        if (!SavedPlayTime.Exists)
        {
            StartDate.Value = GlobalVars.TimeNow;
            SavedPlayTime.Value = 0;
            GameEnviroment.Instance.UseShaderEffects = GameEnviroment.Instance.EffectLevel > 0;
        }

        News.Tell(GlobalNews.UseMusic);
        News.Tell(GlobalNews.UseSFX);
        LocalUser.Current.Loaded = true;
    }

    private static void LoadProgress()
    {
        LocalUser user = LocalUser.Current;

        // Should a count be lost, the scores still tell how far the player has come.
        int won = Array.FindLastIndex([.. user.StageScores], score => score > 0) + 1;
        if (DB.GetInt(nameof(user.StageAvailableCount)) <= 0)
        {
            user.StageAvailableCount = won + 1;
        }

        if (DB.GetInt(nameof(user.FinishedStageCount), -1) < 0)
        {
            user.FinishedStageCount = won;
            GlobalVars.NeedSaveUserInfo++;
        }

        int stages = CapsConfig.TotalStageCount;
        user.CurStageNum = user.StageAvailableCount;
        GlobalVars.CurStageNum = user.StageAvailableCount;
        GlobalVars.VersionUp = GlobalVars.LocalTotalStageCount == user.FinishedStageCount && user.FinishedStageCount < stages;
        GlobalVars.LocalTotalStageCount = stages;
        if (user.StageAvailableCount >= CapsConfig.Instance.OpenChallengeStageNum && GameEnviroment.Instance.UseChallenge)
        {
            ChallengeManager.HasOpenChallenge = true;
        }
    }

    private static void LoadPerson()
    {
        LocalUser user = LocalUser.Current;
        if (int.TryParse(user.LocalHead, NumberStyles.None, CultureInfo.InvariantCulture, out int head) && head > HeadPictures.BuiltInCount)
        {
            user.LocalHead = HeadPictures.BuiltInCount.ToString(CultureInfo.InvariantCulture);
        }
    }
}
