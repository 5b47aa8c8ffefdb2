using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What both kinds of lesson have, so that the board and a script's finger needn't know which one teaches.</summary>
public abstract class LessonWindow : UIWindow
{
    private LessonLayers _layers = null!;

    /// <summary>The guided lesson while it runs, else the window of the lesson files, if it has been made.</summary>
    public static LessonWindow? Current => (LessonWindow?)UIFTUENew.Running ?? Windows.Existing<UIFTUE>();

    public LessonWait Waits { get; protected set; }

    /// <summary>What a finger has to press now; none while the dog speaks, or for a swap.</summary>
    public abstract Node? Awaited { get; }

    /// <summary>The line whose swap the player has to make now.</summary>
    public FTUEData? AwaitedSwap => Waits == LessonWait.Swap ? Line : null;

    /// <summary>The present line, if its cells may be touched.</summary>
    protected abstract FTUEData? Line { get; }

    private protected LessonLights Lights { get; private set; } = null!;

    protected LessonHand Hand { get; private set; } = null!;

    public override void OnCreate()
    {
        Lights = new LessonLights(GetChild("Halo"));
        Hand = GetChildComponent<LessonHand>("FTUEPointer");
        _layers = new LessonLayers(this);
    }

    public override void OnPreShow() => _layers.FitCamera();

    public bool CheckMoveFrom(Position cell) => Line?.from == cell;

    public bool CheckMoveTo(Position cell) => Line?.to == cell;

    /// <summary>The taught swap has begun, by a swipe or by two taps.</summary>
    public abstract void OnSwapBegun();

    public void HideHighLight()
    {
        Lights.Hide();
        Hand.Hide();
    }

    protected void ShowSwap(StageTry stage, Position from, Position to) => Hand.ShowSwap(() => stage.View.GetTransPos(from), () => stage.View.GetTransPos(to));
}
