using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.IngameUi;
using Game.Play;

namespace Game.Map;

/// <summary>A short scene before or after a stage, if the tables have one for it.</summary>
public sealed class UIDialog : UIWindow
{
    private readonly DialogTables _tables = new();
    private int _stageNum;

    public DialogScene Scene { get; private set; } = null!;

    public override BackKey BackKey => BackKey.Dead;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    /// <summary>False where there is no scene.</summary>
    /// <param name="func">What follows the scene; at once, where there is none.</param>
    public bool TriggerDialog(int stageNum, DialogTriggerPos pos, Action? func)
    {
        if (!_tables.Events.TryGetValue((stageNum, pos), out DialogEvent? scene) || !_tables.Groups.TryGetValue(scene.dialogGroupNum, out List<DialogData>? lines))
        {
            func?.Invoke();
            return false;
        }

        _stageNum = stageNum;
        OpenDialog(lines, func);
        return true;
    }

    public void OpenDialog(IReadOnlyList<DialogData> lines, Action? func)
    {
        ShowWindow();
        bool isBeforeStage = (Only<GameLogic>.Instance?.GetGameFlow() ?? TGameFlow.EGameState_UnStart) == TGameFlow.EGameState_UnStart;
        Node? scenery = Windows.Existing<UIGameBackground>()?.UIObject;
        Scene.Play(lines, isBeforeStage, scenery, () => HideWindow(func));
    }

    /// <summary>The player skips the scene.</summary>
    public void EndDialog()
    {
        if (Scene.IsPlaying)
        {
            Analytics.DesignEvent($"SkipDialog:Stage{_stageNum}");
        }

        Scene.Skip();
    }

    public override void OnCreate()
    {
        Scene = UIObject.Get<DialogScene>()!;
        AddButtonClick("SkipBtn", EndDialog);
    }

    public override void OnHide()
    {
        if (Scene.HasChangedMusic)
        {
            GameLogic.PlayMusic();
        }
    }
}
