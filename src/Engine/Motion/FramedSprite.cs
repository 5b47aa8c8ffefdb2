using System.Globalization;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;

namespace Engine.Motion;

/// <summary>
/// Plays pictures that are numbered from 1 on its object's sprite, for ever or once; after that the
/// default picture stays.
/// </summary>
public class FramedSprite : Component, IChecked
{
    private const double Tiny = 1e-6;
    private const int RandomStarts = 8;

    private string _prefix = "";

    [NotCopied]
    private string[] _names = [];

    [NotCopied]
    private Sprite? _sprite;

    [NotCopied]
    private double _lastFrameTime;

    /// <summary>What the pictures' names begin with.</summary>
    public string Prefix
    {
        get => _prefix;
        set
        {
            _prefix = value;
            _names = [];
        }
    }

    public int FrameCount { get; set; } = 1;

    /// <summary>Pictures a second.</summary>
    public float FrameRate { get; set; } = 10;

    public bool Loop { get; set; } = true;

    /// <summary>Added to the number of the picture shown.</summary>
    public int RandFrameStart { get; set; }

    [Names(ContentKind.Picture)]
    public string DefaultSprite { get; set; } = "";

    /// <summary>Set by <see cref="ResetToBeginningPos"/> until an animation that plays once has ended.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Pictures since the beginning.</summary>
    public int CurFrame { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>In place of the default picture.</summary>
    protected virtual bool KeepsLastFrame => false;

    public void ResetToBeginningPos()
    {
        IsPlaying = true;
        CurFrame = 0;
    }

    void IChecked.Check(Action<string> report)
    {
        for (int i = 0; i < FrameCount && _prefix.Length > 0; i++)
        {
            if (!Scene.Services.Pictures.Has(Name(i)))
            {
                report($"there is no picture '{Name(i)}'");
            }
        }
    }

    /// <summary>Several of a kind don't move as one; what plays once begins at its beginning.</summary>
    protected override void OnStart()
    {
        _sprite = Node.Get<Sprite>();
        _lastFrameTime = Scene.Clock.TickTime;
        if (Loop)
        {
            CurFrame = Scene.Services.LooksRandom.Next(0, RandomStarts);
        }
    }

    protected override void OnTick()
    {
        if (_sprite is null || FrameCount < 1)
        {
            return;
        }

        if (!Loop && CurFrame + 1 >= FrameCount)
        {
            IsPlaying = false;
            _sprite.Picture = KeepsLastFrame ? _sprite.Picture : DefaultSprite;
            return;
        }

        double now = Scene.Clock.TickTime;
        if (now - _lastFrameTime >= (1 / FrameRate) - Tiny)
        {
            _lastFrameTime = now;
            CurFrame++;
            _sprite.Picture = Name((RandFrameStart + CurFrame) % FrameCount);
        }
    }

    /// <summary>The names are kept, as they are needed again and again.</summary>
    private string Name(int frame)
    {
        if (frame >= _names.Length)
        {
            _names = [.. Enumerable.Range(1, FrameCount).Select(number => _prefix + number.ToString(CultureInfo.InvariantCulture))];
        }

        return _names[frame];
    }
}
