using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Covers the screen while the game starts, and shows how much of that is done.</summary>
public sealed class LoadingPanel : Component
{
    private const float SecondsToFade = 0.5f;
    private const float SecondsToClear = 0.12f;

    /// <summary>The part of the way to its place that the bar makes in a tick.</summary>
    private const float Pace = 0.12f;

    /// <summary>What it makes at least, so that it arrives.</summary>
    private const float SlowestStep = 0.4f;

    /// <summary>The tick that it shows.</summary>
    private const int FirstPicture = 1;

    [NotCopied]
    private float _shown;

    [NotCopied]
    private Action? _leaving;

    public override TickPhase Phase => TickPhase.Behaviour;

    public ProgressBar? Bar { get; set; }

    /// <summary>The entrance of the game's name, which is never cut short.</summary>
    public Cascade? Logo { get; set; }

    /// <summary>What the title shows too.</summary>
    public Node? Scenery { get; set; }

    /// <summary>All that moves in it. It joins after the first picture, which has to come fast.</summary>
    public Node? Life { get; set; }

    /// <summary>Bar and tip. They go first, as the title's buttons come where they stand.</summary>
    public Node? Foot { get; set; }

    /// <summary>Something to read. It joins with the rest.</summary>
    public Node? Tip { get; set; }

    /// <summary>Steps that are done, in percent.</summary>
    public float Progress { get; set; }

    /// <summary>As soon as the bar is full it lets what lies behind show through, and goes.</summary>
    /// <param name="leaving">What happens when that begins.</param>
    public void FadeOut(Action leaving)
    {
        Progress = 100;
        _leaving = leaving;
    }

    protected override void OnCreate() => Fit();

    protected override void OnTick()
    {
        Fit();
        if (Scene.Clock.Tick > FirstPicture)
        {
            Life?.Active = true;
            Tip?.Active = true;
        }

        _shown = Math.Min(Progress, _shown + Math.Max((Progress - _shown) * Pace, SlowestStep));
        Bar?.Value = _shown / 100;
        Bar?.Head?.Angle = (float)(((_shown * -7.2) - (Scene.Clock.TickTime * 30)) % 360);
        if (_leaving is { } leaving && _shown == 100 && Logo?.IsPlaying != true)
        {
            _leaving = null;
            TweenAlpha.Begin(Foot!, SecondsToClear, 0).Finished.Set(() => Leave(leaving));
        }
    }

    private void Leave(Action leaving)
    {
        leaving();
        Scenery?.Active = !Windows.IsVisible<UILogin>();
        TweenAlpha.Begin(Node, SecondsToFade, 0).Finished.Set(Node.Destroy);
    }

    private void Fit()
    {
        float scale = Scene.Services.Screen.Height / DesignScreen.DrawnHeight;
        Node.Scale = new Vector3(scale, scale, 1);
    }
}
