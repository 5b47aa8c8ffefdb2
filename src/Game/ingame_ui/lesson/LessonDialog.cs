using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.IngameUi;

/// <summary>The dog with its speech bubble, and the picture that goes with its words.</summary>
internal sealed class LessonDialog
{
    private const int PictureCount = 9;

    /// <summary>Ticks by the root of a way's length: he speeds up and brakes as hard on a short way as on a long one.</summary>
    private const float RunTicks = 0.8f;

    /// <summary>A button hangs on the bubble's edge, and words stand below it.</summary>
    private const float ButtonHeight = -87, WordsHeight = -108;

    private static readonly Curve Run = Curve.Parse("EaseInOut");
    private static readonly Vector3[] Places = [new(0, 340, 0), new(-18, -304, 0), new(58, 306, 0)];
    private static readonly Vector2 WholeScreen = new(4096);
    private static readonly Vector2 OwnArea = new(300, 200);

    /// <summary>From a thing at the edge to the dog: the hand has room between them, and the dog's bubble on the screen.</summary>
    private static readonly Vector2 BesideThing = new(310, 285);

    private readonly Node _board;
    private readonly PressReceiver _page;
    private readonly Sprite _head;
    private readonly Node _mouth;
    private readonly Label _clickLabel;
    private readonly Node _prompt;
    private readonly Sprite _tag;
    private readonly TypewriterEffect _typewriter;
    private readonly UIEffectPlayer _bubble;
    private readonly Sprite[] _pictures;
    private Node? _thing;

    /// <summary>From where the dog is wanted, which may change meanwhile, to where he set off.</summary>
    private Vector3 _way;
    private long _setOff;

    public LessonDialog(Node window)
    {
        _board = window.Find("DialogBoard")!;
        _page = _board.Get<PressReceiver>()!;
        _head = window.Find<Sprite>("Head")!;
        _mouth = window.Find("Mouth")!;
        _clickLabel = window.Find<Label>("ClickLabel")!;
        _prompt = window.Find("Prompt")!;
        _tag = window.Find<Sprite>("Tag")!;
        _typewriter = window.Find<TypewriterEffect>("DialogText")!;
        _bubble = window.Find<UIEffectPlayer>("Speech")!;
        _pictures = [.. Enumerable.Range(1, PictureCount).Select(place => window.Find<Sprite>($"Picture{place}")!)];
    }

    public Action? Pressed
    {
        set => _page.OnPressFunc = value;
    }

    /// <summary>Where the dog stands, unless it has to go to the thing that it speaks of.</summary>
    public Vector3 Place { get; set; } = Places[0];

    /// <summary>Types the line's text. The whole screen belongs to the dialog meanwhile.</summary>
    public void Say(FTUEData item, Node? thing, Action finished)
    {
        Place = item.dialogPos >= 0 && item.dialogPos < Places.Length ? Places[item.dialogPos] : Place;
        _thing = thing;

        // Where a bubble has made room, the dog is in sight already.
        _way = _bubble.IsHideOver() ? _board.Position - FindSpot() : Vector3.Zero;
        _setOff = _board.Scene.Clock.Tick;
        Follow();
        if (_way == Vector3.Zero)
        {
            _board.Jump();
        }

        ShowPicture(item);
        _head.Picture = item.headImage;
        _board.Get<BoxCollider>()!.Size = WholeScreen;
        _board.Find<ClipPlayer>("Dog")!.Play("Hop");
        _board.Scene.Services.Sounds?.PlaySound("LessonSay");
        _bubble.ShowEffect(null);
        _prompt.Active = false;
        _mouth.Active = true;
        _typewriter.Play(TextOf(item), () =>
        {
            _mouth.Active = false;
            finished();
        });
    }

    /// <summary>Once a tick: the dog runs to where he is wanted, and stays there.</summary>
    public void Follow()
    {
        float share = (_board.Scene.Clock.Tick - _setOff) / (1 + (RunTicks * MathF.Sqrt(_way.Length())));
        _board.Position = FindSpot() + (_way * (1 - Run.Evaluate(share)));
    }

    /// <summary>
    /// Says what the player is to do. If that is more than a tap, the screen is left to them, and the words don't look
    /// like something to press.
    /// </summary>
    public void Prompt(LessonWait wait)
    {
        _clickLabel.Key = wait switch
        {
            LessonWait.Swap => "MoveBlock",
            LessonWait.Target => "ClickDest",
            _ => "Click",
        };
        _page.Main = wait == LessonWait.Tap;
        _board.Get<BoxCollider>()!.Size = _page.Main ? WholeScreen : OwnArea;
        _tag.Enabled = _page.Main;
        _prompt.LocalPositionY(_page.Main ? ButtonHeight : WordsHeight);
        _prompt.Active = true;
        _prompt.Get<TweenScale>()!.Restart();
    }

    /// <summary>The bubble goes, to make room for the next. The dog stays.</summary>
    public void TurnOver(Action gone) => _bubble.HideEffect(gone);

    public void Silence()
    {
        _page.Main = false;
        _typewriter.Clear();
        _mouth.Active = false;
    }

    /// <summary>In a wide window a thing at the edge would be far from the dog's place: he stands below or above that thing.</summary>
    private Vector3 FindSpot()
    {
        DesignScreen screen = _board.Scene.Services.Screen;
        Vector3 there = _thing is { Destroyed: false } ? _board.Parent!.ToLocal(_thing.WorldPosition) : default;
        float reach = (screen.Width / 2f) - BesideThing.X;
        return screen.IsWide && Math.Abs(there.X) > DesignScreen.WidthWhenNarrow / 2
            ? new Vector3(Math.Clamp(there.X, -reach, reach), there.Y + (there.Y < 0 ? BesideThing.Y : -BesideThing.Y), 0)
            : Place;
    }

    private string TextOf(FTUEData item)
    {
        Texts texts = _board.Scene.Services.Texts;
        string text = texts.Has(item.dialog) ? texts.Get(item.dialog) : item.dialog.Replace('_', ' ');

        // An edition's own words may end with a blank, also at the end of the text.
        return GameEnviroment.Instance.CurLanguage switch
        {
            Language.Chinese => CapsConfig.GetCNTranslateStr($"{text} ").TrimEnd(),
            Language.English => CapsConfig.GetTranslateStr($"{text} ").TrimEnd(),
            _ => text,
        };
    }

    private void ShowPicture(FTUEData item)
    {
        foreach ((int index, Sprite picture) in _pictures.Index())
        {
            bool wasThere = picture.Node.Active && picture.Picture == item.pic;
            picture.Node.Active = item.pic != FTUEData.None && index + 1 == item.picturePos;
            if (picture.Node.Active && !wasThere)
            {
                picture.Picture = item.pic;
                picture.UseNativeSize();
                picture.Node.Get<TweenScale>()!.Restart();
            }
        }
    }
}
