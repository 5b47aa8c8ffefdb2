using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>The number of steps in the head bar, which grows restless as they run out.</summary>
public sealed class StepDisplay(Node head)
{
    public const int FewSteps = 5;

    private const float ColorTime = 0.2f;

    private static readonly Rgba Alarm = new(255, 176, 150);

    private readonly NumberDrawer _number = head.Find<NumberDrawer>("MoveStep")!;
    private readonly ClipPlayer _clips = head.Find<ClipPlayer>("MoveStep")!;
    private readonly ParticleEffect _hurry = head.Find<ParticleEffect>("Effect_HurryStep")!;

    public Node Node => _number.Node;

    public int Shown => _number.GetNumber();

    public bool Hurries
    {
        get => _hurry.Emitting;
        set
        {
            if (value && !_hurry.Emitting)
            {
                _hurry.Play();
            }

            _hurry.Emitting = value;
            TweenColor.Begin(_number.AttachLabel!.Node, ColorTime, value ? Alarm : Rgba.White);
        }
    }

    /// <param name="playing">The goals are still to be met, so that few steps are a reason to worry.</param>
    public void Show(int steps, bool playing)
    {
        _number.SetNumberRapid(steps);
        _clips.Stop();
        _clips.Play(steps >= FewSteps ? "StepChangeBig" : "StepChange");
        Hurries = playing && steps is >= 1 and <= FewSteps;
    }
}
