using Game.App;

namespace Game.Shop;

/// <summary>How many hearts there are, when the next one comes, and the ways to get some now.</summary>
public sealed class UINoMoreHearts : UIWindow
{
    private const int NoStage = -1;

    private int _clickedStageNumber = NoStage;

    /// <summary>The stage to which its play button leads; below 0 for none.</summary>
    public static int ClickedStageNumber
    {
        get => Windows.Get<UINoMoreHearts>()._clickedStageNumber;
        set => Windows.Get<UINoMoreHearts>()._clickedStageNumber = value;
    }

    /// <summary>Opens it over the pop-up.</summary>
    public static void PopUp(int clickedStageNumber = NoStage)
    {
        ClickedStageNumber = clickedStageNumber;
        Windows.OpenOver<UINoMoreHearts>();
    }

    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
