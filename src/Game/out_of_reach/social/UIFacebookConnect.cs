using Game.App;

namespace Game.OutOfReach;

/// <summary>A plain wait for the network, which follows no state.</summary>
public sealed class UIFacebookConnect : UIWindow
{
    public bool IsFinished { get; set; }

    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
