using Game.App;

namespace Game.Modes;

/// <summary>The way into a riddle, and the short words that answer who can't go on.</summary>
public static class RiddleEntry
{
    private const float ToastSeconds = 1.5f;

    extension(RiddleManager riddles)
    {
        /// <summary>Opens a riddle's screen, or says when it will arrive.</summary>
        public bool OnRiddleStageClick(int level)
        {
            if (riddles.GetLevelState(level) == RiddleManager.LevelState.NOT_ARRIVED)
            {
                Toast("RiddleStageNotOpen", riddles.GetOpenStage(level));
                return false;
            }

            riddles.CurStageNum = level;
            Windows.Get<UIRiddle>().ShowWindow();
            return true;
        }
    }

    public static void Show(RiddleNews news) => Toast(news == RiddleNews.StagesLacking ? "UIRiddleRetryNeedPassStage" : "UIRiddleRetryCanNotGetHint");

    private static void Toast(string key, params object?[] values) => InGameNoticeManager.Instance.AddNotice(Localization.Get(key, values), ToastSeconds);
}
