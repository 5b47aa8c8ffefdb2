using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.IngameUi;

/// <summary>The riddles; marked while a box waits.</summary>
internal sealed class RiddleBoard(UIHud hud) : HudBoard(hud, "RiddleBoard", "RiddleBtn")
{
    private bool _wasMarked;

    protected override bool IsMarked => RiddleManager.Instance?.HasAvailableBox() == true;

    public override void OnClick() => Windows.Open<UIRiddleRetry>();

    protected override bool CheckOpen() =>
        GameEnviroment.Instance.EnableRiddleStage && LocalUser.Current.FinishedStageCount >= RiddleManager.Instance?.GetOpenStage(1);

    protected override void Fill() => _wasMarked = IsMarked;

    /// <summary>A box's time can run out while the map rests.</summary>
    protected override void Tick()
    {
        if (IsMarked != _wasMarked)
        {
            Refresh();
        }
    }
}
