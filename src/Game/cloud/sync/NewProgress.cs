using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;

namespace Game.Cloud;

/// <summary>The account has come further than this save: the player is told so, is no beginner, and is taken to their stage.</summary>
internal sealed record NewProgress(int CloudStage, int LocalStage)
{
    /// <summary>Stands in the save while the merge runs, so that one which is cut short is still announced.</summary>
    private const string BeforeKey = "StageBeforeDownload";

    public string Message => Localization.Get("DownloadProgress", CloudStage, LocalStage);

    private static LocalUser User => LocalUser.Current;

    /// <summary>To be asked before the merge.</summary>
    public static NewProgress? Find(CloudGameUser account)
    {
        int cloud = Math.Min(account.AvailabeStage, CapsConfig.TotalStageCount);
        int local = DB.GetInt(BeforeKey, User.StageAvailableCount);
        if (cloud <= local || cloud < User.StageAvailableCount)
        {
            DB.DeleteKey(BeforeKey);
            return null;
        }

        CloudLog.Log($"Got new progress, stage count = {cloud}");
        DB.SetInt(BeforeKey, local);
        return new NewProgress(cloud, local);
    }

    public void Announce()
    {
        DB.DeleteKey(BeforeKey);
        DB.SetInt("JumpGiftGuide", 1);
        DB.SetInt("GetGiftGuidReward", 0);

        // It was due where the save stood.
        Journey.IsStoryDue = false;
        if (!GlobalVars.IsInStage)
        {
            EndLessons();
        }

        UIDownloadProgress window = Windows.Get<UIDownloadProgress>();
        window.Progress = this;
        MapPopManager.SetPopWindowInMap(window, 0);
        ActivityManager.Instance?.GetNewProgress();
    }

    public void Jump()
    {
        if (GlobalVars.IsInStage || MapController.Instance is not { } map)
        {
            return;
        }

        int stage = Journey.IsAtClosedGate ? Journey.Newest : Math.Clamp(User.FinishedStageCount + 1, Journey.Newest, CapsConfig.TotalStageCount);
        int area = MapAreas.IndexOf(stage);
        if (area == map.CurrentMapIndex)
        {
            Arrive();
            return;
        }

        UILoading.ShowLoading(() =>
        {
            Arrive();
            UILoading.HideLoading();
        });

        void Arrive()
        {
            // The account had won all stages of a version that had fewer.
            if (stage > Journey.Newest)
            {
                DB.SetInt("StageAvailableCount", User.StageAvailableCount = stage);
                Journey.IsWalkDue = true;
            }

            map.ChangeMapArea(area, bforce: true);
        }
    }

    private static void EndLessons()
    {
        if (Windows.IsVisible<UIFTUE>())
        {
            Windows.Get<UIFTUE>().FinishFtue();
        }

        FtueManager.Instance?.SkipToProgress();
    }
}
