using Game.App;

namespace Game.Shop;

/// <summary>The screen on which a video plays, over everything of the game. Closing it before the end is skipping.</summary>
public sealed class UIVideo : UIWindow
{
    public const double Seconds = 5;

    private const double MusicFade = 0.2;

    private Action? _skipped;

    public override bool IsAboveAll => true;

    public void Play(Action skipped)
    {
        _skipped = skipped;
        ShowWindow();
    }

    /// <summary>The video is over; nothing was skipped.</summary>
    public void Stop()
    {
        _skipped = null;
        Close();
    }

    public override void OnCreate() => AddButtonClick("SkipBtn", Close);

    public override void OnShow() => GlobalVars.Sounds?.PauseMusic(MusicFade);

    public override void OnHide()
    {
        GlobalVars.Sounds?.UnpauseMusic(MusicFade);
        Action? skipped = _skipped;
        _skipped = null;
        skipped?.Invoke();
    }
}
