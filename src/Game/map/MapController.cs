using Game.App;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Map;

/// <summary>There is no map yet: the title leads straight to the newest stage, and stages lead back to the title.</summary>
public sealed class MapController
{
    public MapController() => Only<MapController>.Set(this);

    /// <summary>None before the map is first entered.</summary>
    public static MapController? Instance => Only<MapController>.Instance;

    /// <summary>The title has been left.</summary>
    public void ActiveMap() => StageEntry.Enter(LocalUser.Current.StageAvailableCount);

    /// <summary>A stage was tapped; 0 stands for the newest.</summary>
    public void OnStageClicked(int stage) => ClickStage(stage > 0 ? stage : LocalUser.Current.StageAvailableCount);

    /// <summary>Leads into a stage, if there is a heart for it.</summary>
    public void ClickStage(int stage)
    {
        GlobalVars.CurStageNum = stage;
        if (HeartManager.CanUseHeart())
        {
            Windows.State?.PopUpStageInfo();
        }
        else
        {
            UINoMoreHearts.PopUp(stage);
        }
    }

    /// <summary>A stage has been left.</summary>
    public void Show()
    {
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
        Windows.Get<UILogin>().ShowWindow();
    }

    /// <summary>Whether the newest stage begins an area that has a story.</summary>
    public bool IsAreaFirstStage() => false;

    /// <summary>The head walks, or the bird flies.</summary>
    public bool IsMoving() => false;

    /// <summary>A stage has other stars.</summary>
    public void RefreshStage(int stage)
    {
    }

    /// <summary>No head walks and no story is told, so neither may stay due: the back key would wait for ever.</summary>
    public static void SkipWhatIsDue()
    {
        DB.SetInt("NeedMoveHeadToNextStage", LocalUser.Current.NeedMoveHeadToNextStage = 0);
        DB.SetInt("NeedPlayArearTip", GlobalVars.NeedPlayArearTip = 0);
    }
}
