using Game.Config;
using Game.Modes;

namespace Game.IngameUi;

/// <summary>The riddles; marked while a box waits.</summary>
internal sealed class RiddleBoard(UIHud hud) : HudBoard(hud, "RiddleBoard", "RiddleBtn", "UIRiddleRetry")
{
    protected override bool IsMarked => RiddleManager.Instance!.HasAvailableBox();

    protected override bool CheckOpen() =>
        GameEnviroment.Instance.EnableRiddleStage && LocalUser.Current.FinishedStageCount >= RiddleManager.Instance?.GetOpenStage(1);
}
