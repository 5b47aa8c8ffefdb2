using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Covers the screen while the game loads, and shows how much of it is done.</summary>
public sealed class LoadingPanel : Component
{
    private const float DrawnHeight = 1136;
    private const float SecondsToFade = 1;

    /// <summary>The part of the way to its place that the bar makes in a tick.</summary>
    private const float Pace = 0.12f;

    [NotCopied]
    private float _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    public ProgressBar? Bar { get; set; }

    /// <summary>Steps that are done, in percent.</summary>
    public float Progress { get; set; }

    /// <summary>Lets the title or the map show through, and goes.</summary>
    public void FadeOut()
    {
        TweenAlpha fade = TweenAlpha.Begin(Node, SecondsToFade, 0);
        fade.Finished.Set(Node.Destroy);
    }

    protected override void OnTick()
    {
        float scale = Scene.Services.Screen.Height / DrawnHeight;
        Node.Scale = new Vector3(scale, scale, 1);
        _shown += (Progress - _shown) * Pace;
        Bar?.Value = _shown / 100;
        Bar?.Head?.Angle = (float)(((_shown * -7.2) - (Scene.Clock.TickTime * 30)) % 360);
    }
}
