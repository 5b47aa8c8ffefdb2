using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>The dialog of the stages' lessons, with what a guided step adds: any height, other speakers and a button.</summary>
internal sealed class GuideDialog
{
    public const string Dog = "dog";

    private readonly Node _window;
    private readonly Node _board;
    private readonly Node _button;
    private readonly LessonDialog _dialog;
    private int _dialogPos;

    public GuideDialog(Node window, Action pressed)
    {
        _window = window;
        _board = window.Find("DialogBoard")!;
        _button = window.Find("FtueContinueBtn")!;
        _button.Get<Button>()!.OnClick = pressed;
        _dialog = new LessonDialog(window)
        {
            Pressed = () =>
            {
                if (Awaited == _board)
                {
                    pressed();
                }
            },
        };
    }

    /// <summary>The board or the button, while a tap on it goes on.</summary>
    public Node? Awaited { get; private set; }

    /// <summary>The middle of the board stands 180 below its mark, and at least 200 above the bottom.</summary>
    public static int HeightOf(int dialogPos, int screenHeight)
    {
        int half = screenHeight / 2;
        int mark = half - (dialogPos * (screenHeight / 15));
        return mark < 180 && 380 - mark >= half ? 200 - half : mark - 180;
    }

    public void Say(FtueItem item, int page, Node? thing, Action finished)
    {
        Silence();
        Show(true);
        _board.Find("Dog")!.Active = item.headImage == Dog;
        _board.Find("Tip")!.Active = item.headImage.Length > 0;
        Sprite speaker = _board.Find<Sprite>("Speaker")!;
        speaker.Node.Active = item.headImage is not (Dog or "");
        speaker.Picture = speaker.Node.Active ? item.headImage : "";
        _window.Find<Label>("PosTxt")!.Text = GlobalVars.DeveloperMode ? $"Pos{item.dialogPos + 1}" : "";
        _dialogPos = item.dialogPos;
        _dialog.Place = FindPlace();
        _dialog.Say(item.LineOf(page), thing, finished);
    }

    /// <summary>Once a tick. The screen may get another size.</summary>
    public void Follow()
    {
        _dialog.Place = FindPlace();
        _dialog.Follow();
    }

    public void Prompt(LessonWait wait, DialogType type)
    {
        Awaited = wait != LessonWait.Tap ? null : type == DialogType.Button ? _button : _board;
        _button.Active = Awaited == _button;
        if (_button.Active)
        {
            _button.Get<TweenScale>()!.Restart();
            return;
        }

        _dialog.Prompt(wait);
        if (wait == LessonWait.Target)
        {
            // The object may lie under the board.
            _board.Get<BoxCollider>()!.Size = Vector2.Zero;
            _board.Find<Label>("ClickLabel")!.Key = "ClickHere";
        }
    }

    public void TurnOver(Action gone)
    {
        Silence();
        _dialog.TurnOver(gone);
    }

    public void Silence()
    {
        Awaited = null;
        _button.Active = false;
        _dialog.Silence();
    }

    public void Show(bool shown) => _window.Find("Anchor")!.Active = shown;

    private Vector3 FindPlace() => new(0, HeightOf(_dialogPos, _window.Scene.Services.Screen.Height), 0);
}
