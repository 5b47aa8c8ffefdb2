using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>
/// The television on which the game's own short films play, in turn, over everything else. Closing it before
/// the end is skipping. A film is a template in "Videos", with a tune of the same name.
/// </summary>
public sealed class UIVideo : UIWindow
{
    public const double Seconds = 5;

    private const string FilmFolder = "Videos";
    private const double MusicFade = 0.2;
    private const float WideScale = 0.94f;

    private ProgressBar Progress => field ??= GetChildComponent<ProgressBar>();
    private Label SecondsLeft => field ??= GetChildComponent<Label>();

    private string[] _films = [];
    private int _turn;
    private Node? _film;
    private long _ticks;
    private Action? _skipped;

    public override bool IsAboveAll => true;

    /// <summary>The name of the film that plays, or has played last.</summary>
    public string Film => _films[_turn];

    public void Play(Action skipped)
    {
        ShowWindow();
        _skipped = skipped;
    }

    /// <summary>The video is over; nothing was skipped.</summary>
    public void Stop()
    {
        _skipped = null;
        Close();
    }

    public override void OnCreate()
    {
        _films = [.. ResourceManager.Singleton.NamesIn(FilmFolder).Order(StringComparer.Ordinal)];
        _turn = UIObject.Scene.Services.LooksRandom.Next(0, _films.Length);
        AddButtonClick("SkipBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide(WideScale);

    public override void OnShow()
    {
        _turn = (_turn + 1) % _films.Length;
        _film = ResourceManager.Singleton.Create($"{FilmFolder}/{Film}", GetChild("Screen"));
        _ticks = 0;
        ShowTime();
        GlobalVars.Sounds?.PauseMusic(MusicFade);
        GlobalVars.Sounds?.PlaySound(Film);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        ShowTime();
        _ticks++;
    }

    public override void OnHide()
    {
        GlobalVars.Sounds?.UnpauseMusic(MusicFade);
        if (_skipped is { } skipped)
        {
            _skipped = null;
            GlobalVars.Sounds?.StopSound(Film);
            skipped();
        }
    }

    public override void OnHideEffectPlayOver()
    {
        _film?.Destroy();
        _film = null;
        base.OnHideEffectPlayOver();
    }

    private void ShowTime()
    {
        double played = Math.Min(Ticks.ToSeconds(_ticks), Seconds);
        Progress.Value = (float)(played / Seconds);
        if (_ticks % Ticks.PerSecond == 0)
        {
            SecondsLeft.Text = $"{Seconds - played:0}";
        }
    }
}
