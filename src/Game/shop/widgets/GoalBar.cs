using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>So many of so many, on the part "GoalBar". It glides to a new count.</summary>
public sealed class GoalBar : Component
{
    /// <summary>Of what is left of the way, this part is gone in each tick, and at least the second.</summary>
    private const float Ease = 0.14f;
    private const float LeastStep = 0.003f;

    private float? _target;

    public override TickPhase Phase => TickPhase.Behaviour;

    public ProgressBar? Bar { get; set; }

    public Label? Count { get; set; }

    /// <param name="atOnce">For a window that opens, or a row that gets another item.</param>
    public void Show(long have, long need, bool atOnce = false)
    {
        have = Math.Clamp(have, 0, Math.Max(need, 0));
        _target = need > 0 ? have / (float)need : 1;
        Count?.Write($"{have}/{need}");
        if (atOnce)
        {
            Bar?.Value = _target.Value;
        }
    }

    protected override void OnTick()
    {
        if (Bar is not null && _target is { } target && Bar.Value != target)
        {
            float way = target - Bar.Value;
            float step = Math.Max(Math.Abs(way) * Ease, LeastStep);
            Bar.Value = Math.Abs(way) <= step ? target : Bar.Value + (Math.Sign(way) * step);
        }
    }
}
