using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The story with which an area begins, a line for each tap.</summary>
public sealed class UIStory : UIWindow
{
    private Action? _afterDialogFunc;

    public StoryBoard Board { get; private set; } = null!;

    public override BackKey BackKey => BackKey.Dead;

    /// <summary>Tells the story of the area that the player has come to.</summary>
    /// <param name="func">Runs when a tap finds no line left, and closes the window.</param>
    public void ShowAreaText(Action func)
    {
        int area = MapAreas.IndexOf(Journey.Newest) + 1;
        _afterDialogFunc = func;
        Board.Clear();
        CapsConfig.AreaTips.FindAll(line => line.BlockStage == area).ForEach(Board.Add);
        Board.Speech.Hint.Active = !Board.GoOn();
    }

    /// <summary>Adds one line to those that wait, and goes on.</summary>
    public void ShowBlockText(StoryData story, Action func)
    {
        _afterDialogFunc = func;
        Board.Add(story);
        OnTouchBegin();
    }

    public void OnTouchBegin()
    {
        if (!Board.GoOn())
        {
            (_afterDialogFunc ?? Close)();
        }
    }

    public override void OnCreate()
    {
        Board = GetChildComponent<StoryBoard>("Board");
        Board.Clear();
        GetChildComponent<PressReceiver>("Dialog").OnPressFunc = OnTouchBegin;
    }

    /// <summary>The last line stays to be seen while the window leaves.</summary>
    public override void OnHideEffectPlayOver()
    {
        _afterDialogFunc = null;
        Board.Clear();
        base.OnHideEffectPlayOver();
    }
}
