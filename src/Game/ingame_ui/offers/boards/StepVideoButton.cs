using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Offers;

namespace Game.IngameUi;

/// <summary>The button that plays on for a video. It is grey while there is none, and counts down the pause after the last.</summary>
public sealed class StepVideoButton : Component
{
    [NotCopied]
    private StepVideo? _video;

    [NotCopied]
    private bool _follows;

    public override TickPhase Phase => TickPhase.Behaviour;

    public Sprite? Steps { get; set; }

    public Label? Words { get; set; }

    public Countdown? Pause { get; set; }

    /// <param name="video">None where the loss can't be mended by one.</param>
    public void Show(StepVideo? video)
    {
        _video = StepVideo.Exists ? video : null;
        _follows = true;
        Steps?.Picture = StepVideo.Picture;
        OnTick();
    }

    /// <param name="left">None without a video.</param>
    public void ShowPause(TimeSpan? left)
    {
        bool isReady = left <= TimeSpan.Zero;
        Button button = Node.Get<Button>()!;
        if (button.Enabled != isReady)
        {
            button.SetUsable(isReady);
        }

        Words?.Node.Active = left is null || isReady;
        Pause?.Node.Active = left > TimeSpan.Zero;
        Pause?.Show(left ?? TimeSpan.Zero);
    }

    protected override void OnTick()
    {
        if (_follows)
        {
            ShowPause(_video?.PauseLeft);
        }
    }
}
