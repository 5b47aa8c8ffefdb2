using Game.App;
using Game.Board;
using Game.Map;
using Game.Play;
using Game.Shop;

namespace Game.Modes;

/// <summary>Leads a run from stage to stage on the screen.</summary>
internal static class RunStages
{
    extension(ChallengeRun)
    {
        /// <summary>Starts the stage that follows a won one, after its scene. If it can't be read, the run ends as left.</summary>
        public static void Continue()
        {
            int number = ChallengeManager.GetChallengStage(isStart: false);
            if (StageLoader.LoadStage(number) is not { } stage)
            {
                RunExit.ToLobby();
                return;
            }

            ChallengeRun.AskForRivals();
            GameState.Instance.DropPopUpWindows();
            GlobalVars.CurStageNum = number;
            GlobalVars.CurStageData = stage;
            GlobalVars.UsingItem = PurchasedItem.None;
            Windows.Get<UIDialog>().TriggerDialog(number, DialogTriggerPos.StageStart, static () =>
            {
                GameLogic.Singleton.Init(-1);
                GameLogic.Singleton.PlayStartEffect();
            });
        }

        /// <summary>What listens to the board of a try on behalf of the run; outside of one, nobody.</summary>
        public static IBoardListener WatchOf(StageTry stage) => stage.Head is UIGameChallengeHead head ? new RunWatch(stage, head) : SilentListener.Instance;
    }
}
