using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Covers the screen while the game starts, and shows how much of that is done.</summary>
public sealed class LoadingPanel : Component
{
    private const float DrawnHeight = 1136;
    private const float SecondsToFade = 0.5f;

    /// <summary>The part of the way to its place that the bar makes in a tick.</summary>
    private const float Pace = 0.12f;

    /// <summary>What it makes at least, so that it arrives.</summary>
    private const float SlowestStep = 0.4f;

    [NotCopied]
    private float _shown;

    [NotCopied]
    private bool _leaves;

    public override TickPhase Phase => TickPhase.Behaviour;

    public ProgressBar? Bar { get; set; }

    /// <summary>Its entrance is never cut short.</summary>
    public ClipPlayer? Logo { get; set; }

    /// <summary>Steps that are done, in percent.</summary>
    public float Progress { get; set; }

    /// <summary>Lets the title or the map show through, and goes, as soon as the bar is full.</summary>
    public void FadeOut()
    {
        Progress = 100;
        _leaves = true;
    }

    protected override void OnCreate() => Fit();

    protected override void OnTick()
    {
        Fit();
        _shown = Math.Min(Progress, _shown + Math.Max((Progress - _shown) * Pace, SlowestStep));
        Bar?.Value = _shown / 100;
        Bar?.Head?.Angle = (float)(((_shown * -7.2) - (Scene.Clock.TickTime * 30)) % 360);
        if (_leaves && _shown == 100 && Logo?.IsPlaying() != true)
        {
            _leaves = false;
            TweenAlpha.Begin(Node, SecondsToFade, 0).Finished.Set(Node.Destroy);
        }
    }

    private void Fit()
    {
        float scale = Scene.Services.Screen.Height / DrawnHeight;
        Node.Scale = new Vector3(scale, scale, 1);
    }
}
