/*
 * Passes a window waiting in MapPopManager to LoginState once no move flow is under way; the
 * reward, notice, riddle and rating checks answer false and open nothing.
 */
using Game.App;
using Game.IngameUi;

namespace Game.Map;

/// <summary>Shows the windows that wait for the map. Only boards queue one so far.</summary>
public class MapUI
{
    public static MapUI Create() => new();

    public virtual void CheckPopUpWindow(MapController.MoveFlow moveToType)
    {
        // With "!= true", a missing FtueManager counts like one without a lesson; during any move
        // or lesson the window is left waiting.
        if (moveToType == MapController.MoveFlow.None && MapPopManager.HasMapPopWindow() && FtueManager.Instance?.HasFtue() != true)
        {
            LoginState.Instance.PopUpWindow(MapPopManager.GetMapPopWindow());
        }
    }

    public virtual bool CheckMapRewardPop(LevelRewards? rewardData) => false;

    public virtual bool CheckChallengeNoticePop() => false;

    public bool CheckRiddleStagePop() => false;

    public bool CheckRatePop(int newStageNumber) => false;

    public bool PopRate() => false;
}
