/*
 * Runs a list of DialogData as a sequence timed in ticks. Play resets everything and queues the
 * first ShowText; each ShowText moves the heads, starts the effects and queues the typing, whose
 * end unlocks the scene. A tap, or OnTick when a timed line runs out, then goes through
 * OnTouchBegin to the next line or to End, which queues the caller's callback. Delays all pass
 * through _delayed and so depend on OnTick; DialogHead and DialogLights hold the state of speakers
 * and colours.
 */
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;

namespace Game.Map;

/// <summary>Plays the lines of a scene on the objects of UIDialog. It knows nothing of stages, so the gallery can use it too.</summary>
public sealed class DialogScene : Component
{
    private const double SplashTime = 5.5;
    private const double TurnTime = 0.08;
    private const double OvertakingTime = 0.1;
    private const double LeavingTime = 0.5;

    [NotCopied]
    private readonly DelayedActions _delayed = new();

    [NotCopied]
    private IReadOnlyList<DialogData> _lines = [];

    [NotCopied]
    private DialogHead? _left;

    [NotCopied]
    private DialogHead? _right;

    [NotCopied]
    private DialogLights? _lights;

    /// <summary>Turns the land to its sight, which a tall screen cuts off otherwise.</summary>
    [NotCopied]
    private Tween? _view;

    [NotCopied]
    private Action? _ended;

    private ActiveHead _speaker;
    private bool _isBeforeStage;
    private int _index;
    /// <summary>
    /// Counts ticks and is not set back by Play; _lineStart and the times in _delayed are points on
    /// this count.
    /// </summary>
    private int _now;
    private int _lineStart;
    /// <summary>
    /// In ticks. Above 0 the line goes on by itself; 0 means that it needs a tap.
    /// </summary>
    private int _wait;

    public Speech Speech { get; set; } = null!;

    public bool IsPlaying => _lines.Count > 0;

    /// <summary>A line is on its way or being typed, and taps do nothing.</summary>
    public bool IsLocked { get; private set; }

    public bool WaitsForTap => IsPlaying && !IsLocked && _now >= _lineStart + _wait;

    public bool HasChangedMusic { get; private set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    private DialogHead Left => _left ??= new DialogHead(Node, nameof(Left), After);

    private DialogHead Right => _right ??= new DialogHead(Node, nameof(Right), After);

    private DialogLights Lights => _lights ??= new DialogLights(Node.Find<Sprite>("FlashSprite")!, Node.Find<Sprite>("FlashFrontSprite")!);

    private ClipPlayer Clips => Node.Get<ClipPlayer>()!;

    /// <param name="isBeforeStage">Such a scene begins with its title, and leaves its tint to the stage.</param>
    /// <param name="scenery">What is tinted along with the speakers.</param>
    public void Play(IReadOnlyList<DialogData> lines, bool isBeforeStage, Node? scenery, Action ended)
    {
        _lines = lines;
        _isBeforeStage = isBeforeStage;
        _ended = ended;
        _index = 0;
        _wait = 0;
        IsLocked = true;
        _speaker = ActiveHead.None;
        // Whatever an earlier scene still had queued is dropped here, so it can't run into this
        // one.
        _delayed.Clear();
        Left.Reset();
        Right.Reset();
        Speech.Clear();
        ShowItem(DialogData.None);

        List<Sprite> sprites = [];
        scenery?.CollectBelow(sprites);
        // Include notes the sprites' own colours, so it has to precede Reset, which tints them.
        Lights.Include([Left.Sprite, Right.Sprite, .. sprites]);
        Lights.Reset();
        _view = isBeforeStage ? null : scenery?.Find<TweenValue>("Background1");
        _view?.PlayForward();

        Node.Find<PressReceiver>("DialogBoard")!.OnPressFunc = OnTouchBegin;
        Node.Find("SplashBoard")!.Active = isBeforeStage;
        Clips.Stop();
        Clips.ShowStart("Enter");
        After(isBeforeStage ? SplashTime : 0, () =>
        {
            Clips.Play("Enter");
            ShowText();
        });
    }

    public void OnTouchBegin()
    {
        // Timed lines come through here as well, so both ways obey the same lock.
        if (!WaitsForTap)
        {
            return;
        }

        if (_index + 1 == _lines.Count)
        {
            End();
            return;
        }

        _index++;
        // Locks at once, so a second tap during the turn can't skip a line.
        IsLocked = true;
        Node.Find<ClipPlayer>("Words")!.Play("Turn");
        After(TurnTime, ShowText);
    }

    /// <summary>Ends the scene, with the tint that it would have left.</summary>
    public void Skip()
    {
        if (!IsPlaying)
        {
            return;
        }

        // Takes the first ChangeColorTo of each line and keeps the last found: lines with none,
        // red, blue and none leave blue. Other scenes need no such step, since End clears their
        // tint.
        if (_isBeforeStage && _lines.Select(TintOf).LastOrDefault(tint => tint is not null) is { } last)
        {
            Lights.Tint(last.Color);
        }

        End();

        static EffectData? TintOf(DialogData line) => Array.Find(line.effects, effect => effect.m_effectCase == DialogEffectCase.ChangeColorTo);
    }

    protected override void OnTick()
    {
        _now++;
        _delayed.Run(_now);
        // The share of the wait that has passed: 15 ticks into a wait of 60 give 0.25. A line
        // without a wait gives 1, which puts the front flash at its target at once.
        _lights?.Tick(_wait == 0 ? 1 : Math.Min(1, (_now - _lineStart) / (float)_wait));
        if (_wait > 0 && _now >= _lineStart + _wait)
        {
            // Zeroed before the call, so only the lock can still refuse it. If the words are still
            // being typed, the line stays and becomes one that waits for a tap, with its hint
            // shown when typing ends.
            _wait = 0;
            OnTouchBegin();
        }
    }

    private void After(double seconds, Action action) => _delayed.Add(_now + Ticks.FromSeconds(seconds), action);

    private void ShowText()
    {
        DialogData line = _lines[_index];
        _lineStart = _now;
        _wait = Ticks.FromSeconds(line.waitTime);
        ShowItem(line.itemSprite);
        Speech.Clear();
        // Show returns 0 for a head that stays, 0.2 for one that only comes or goes, and 0.4 for
        // one that replaces another.
        double left = Left.Show(line.headLeft, line.activeHead is ActiveHead.Left or ActiveHead.Both);
        double right = Right.Show(line.headRight, line.activeHead is ActiveHead.Right or ActiveHead.Both);
        if (left > 0 || right > 0)
        {
            SortHeads();
        }

        if (Left.HasTurned || Right.HasTurned)
        {
            // The heads change depth a moment into the turn. SortHeads reads _speaker when it
            // runs, and by then it holds this line's speaker.
            After(OvertakingTime, SortHeads);
        }

        _speaker = line.activeHead;
        After(right > 0 ? right : left, () => Say(line.ContentIn(Scene.Services.Texts)));

        // Must come before the effects: it makes the last target the new start, and
        // FlashFrontColorOut then fades from there. The other way round, start and target would
        // both be 0 and the flash would vanish without fading.
        Lights.BeginLine();
        Array.ForEach(line.effects, Apply);
    }

    private void Say(string content)
    {
        Speech.Say(content, () =>
        {
            IsLocked = false;
            // A line that goes on by itself shows no hint.
            Speech.Hint.Active = _wait == 0;
        });
        Scene.Services.Sounds?.PlaySound(content.Length > 0 ? "StoryLine" : null);
    }

    /// <summary>
    /// The greater depth goes to the right head only when it speaks alone; in all other cases the
    /// left one has it.
    /// </summary>
    private void SortHeads() => (Left.Sprite.Depth, Right.Sprite.Depth) = _speaker == ActiveHead.Right ? (11, 12) : (12, 11);

    private void ShowItem(string picture)
    {
        bool shows = picture != DialogData.None;
        Node.Find<Tween>("ItemBoard")!.Play(forward: shows);
        // The old picture is kept when there is none to show, so the board doesn't change while it
        // slides away.
        if (shows)
        {
            Node.Find<Sprite>("Item")!.Picture = picture;
        }
    }

    private void Apply(EffectData effect)
    {
        switch (effect.m_effectCase)
        {
            case DialogEffectCase.ChangeMusic:
                Scene.Services.Sounds?.PlayMusic(effect.Name);
                HasChangedMusic = true;
                break;
            case DialogEffectCase.PlaySound:
                Scene.Services.Sounds?.PlaySound(effect.Name);
                break;
            default:
                Lights.Apply(effect);
                break;
        }
    }

    private void End()
    {
        // Makes IsPlaying false, so taps and Skip do nothing while the scene leaves.
        _lines = [];
        _wait = 0;
        _delayed.Clear();
        Left.Leave();
        Right.Leave();
        ShowItem(DialogData.None);
        Node.Find("SplashBoard")!.Active = false;
        Clips.Play("Leave", fade: 0.15f);
        Lights.EndFlashes();
        if (!_isBeforeStage)
        {
            Lights.ClearTint();
        }

        _view?.PlayBackward();
        // Queued after the Clear above, which would otherwise drop it; the caller hears of the end
        // only once the leaving time is over.
        After(LeavingTime, _ended!);
    }
}
