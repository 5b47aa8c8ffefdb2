using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;

namespace Game.Events;

/// <summary>One of the three boxes on the strip, with the tag that names its stage and the tick that replaces it.</summary>
internal sealed class TimeStageBox(UIWindow strip, int index, EffectScope effects)
{
    /// <summary>Seconds after the boxes at which their tags come.</summary>
    public const float TagDelay = 1;

    private const float Stagger = 0.2f;

    private readonly Node _opened = strip.GetChild($"Box{index + 1}_1");
    private readonly Node _tag = strip.GetChild($"Stage{index + 1}/StageInfo");
    private readonly Node _tick = strip.GetChild($"Stage{index + 1}/State");

    public Node Closed { get; } = strip.GetChild($"Box{index + 1}");

    /// <summary>Nothing of it is seen until it appears.</summary>
    public void Prepare(int stage)
    {
        _tag.Find<Label>("StageNum")!.Text = $"{stage}";
        Closed.Active = _opened.Active = _tag.Active = _tick.Active = false;
    }

    public void Appear(bool isOpen, bool isReached, Action? shown)
    {
        float delay = index * Stagger;
        effects.AddTweenerAnim(isOpen ? "TimeBoxFinished" : "ShowTimeBox", isOpen ? _opened : Closed, delay, shown);
        effects.AddTweenerAnim(isReached ? "TimeBoxFinished" : "ShowTimeBoxStageAlpha", isReached ? _tick : _tag, isReached ? delay : TagDelay);
    }

    public void Open()
    {
        Closed.Active = false;
        _opened.Active = true;
    }
}
