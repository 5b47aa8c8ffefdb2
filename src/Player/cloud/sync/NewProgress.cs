using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Rewards;

namespace Game.Cloud;

/// <summary>The account has come further than this save: the player is told so, is no beginner, and is taken to their stage.</summary>
internal sealed record NewProgress(int CloudStage, int LocalStage)
{
    /// <summary>Stands in the save while the merge runs, so that one which is cut short is still announced.</summary>
    private static readonly Saved<int> Before = new("StageBeforeDownload", 0);

    public string Message => Localization.Get("DownloadProgress", CloudStage, LocalStage);

    /// <summary>The stage to which the player is taken.</summary>
    public static int Destination =>
        Journey.IsAtClosedGate ? Journey.Newest : Math.Clamp(User.FinishedStageCount + 1, Journey.Newest, CapsConfig.TotalStageCount);

    private static LocalUser User => LocalUser.Current;

    /// <summary>Before the merge: notes where the save stands, if the account will take it further.</summary>
    public static NewProgress? Expect(CloudGameUser account)
    {
        int cloud = Math.Min(account.AvailabeStage, CapsConfig.TotalStageCount);
        int local = Before.Exists ? Before.Value : User.StageAvailableCount;
        if (cloud <= local || cloud < User.StageAvailableCount)
        {
            Before.Delete();
            return null;
        }

        CloudLog.Log($"Got new progress, stage count = {cloud}");
        Before.Value = local;
        return new NewProgress(cloud, local);
    }

    /// <summary>The account had won all stages of a version that had fewer: the first new one opens.</summary>
    public static void OpenNext()
    {
        if (Destination > Journey.Newest)
        {
            User.StageAvailableCount = Destination;
            Journey.IsWalkDue = true;
        }
    }

    public void Announce()
    {
        Before.Delete();
        GiftBox.Skip();

        // These were due where the save stood.
        Journey.IsStoryDue = false;
        User.UnseenNews = MapNews.None;
        if (!GlobalVars.IsInStage)
        {
            LessonsLearnt.CatchUp();
        }

        News.Tell(this);
        ActivityManager.Instance?.GetNewProgress();
    }
}
