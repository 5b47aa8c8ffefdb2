using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using Foundation;
using Game.Shop;

namespace Game.App;

/// <summary>
/// Tells or asks the player something. There is one box: a message that is asked for while another is in
/// front waits until that is closed. What is set afterwards belongs to the message asked for last.
/// </summary>
public sealed class UIMessageBox : UIWindow
{
    /// <summary>The key of the title that nearly every message has.</summary>
    internal const string UsualTitle = "UIMessageTitle";

    /// <summary>What the words give up of their width to a picture.</summary>
    private const float RoomOfPicture = 160;

    // As the parts of these buttons have them.
    private static readonly (string Picture, Rgba Ink, Rgba Shadow) Go = ("ButtonGreen", Rgba.Parse("#1f7a1a"), Rgba.Parse("#0b3d0a66"));
    private static readonly (string Picture, Rgba Ink, Rgba Shadow) Other = ("ButtonBlue", Rgba.Parse("#1747a0"), Rgba.Parse("#0a1f5566"));
    private static readonly (string Picture, Rgba Ink, Rgba Shadow) Danger = ("ButtonRed", Rgba.Parse("#8f1023"), Rgba.Parse("#4a061266"));

    private Label MessageLabel => field ??= GetChildComponent<Label>();
    private Label Title => field ??= GetChildComponent<Label>();
    private Sprite SpriteGetItem => field ??= GetChildComponent<Sprite>();
    private Button LeftBtn => field ??= GetChildComponent<Button>();
    private Button RightBtn => field ??= GetChildComponent<Button>();
    private Label LeftTxt => field ??= LeftBtn.Node.GetBelow<Label>()!;
    private Label RightTxt => field ??= RightBtn.Node.GetBelow<Label>()!;

    private readonly List<BoxMessage> _waiting = [];
    private BoxMessage _last = new();

    /// <summary>In the box, though another window may cover it at the moment.</summary>
    private BoxMessage? _present;

    private Vector3 _leftBtnPos;
    private Vector3 _rightBtnPos;
    private float _msgWidth;

    /// <summary>Which buttons there are, and on which side is the one that agrees.</summary>
    public enum ButtonMode
    {
        LeftOk_RightCancle,
        LeftCancel_RightOK,
        JustOK,
    }

    public override BackKey BackKey => BackKey.Own;

    public static ButtonMode MessageMode
    {
        get => Instance._last.Mode;
        set => Instance.Change(message => message.Mode = value);
    }

    /// <summary>Agrees when there is nothing to choose.</summary>
    public Button MidBtn => field ??= GetChildComponent<Button>();

    private static UIMessageBox Instance => Windows.Get<UIMessageBox>();

    private bool IsInFront => uiWindowState is UIWindowStateEnum.Show or UIWindowStateEnum.PlayingShowEffect;

    /// <param name="msg">Ready to read.</param>
    /// <param name="issub">Lets the present pop-up come back.</param>
    /// <param name="func">What happens when the message is gone, however that came about.</param>
    /// <param name="title">The key of a text.</param>
    public static void Show(string msg, bool issub, Action? func, string title = UsualTitle) =>
        Instance.Ask(new BoxMessage { Text = msg, Title = title, Finished = func }, issub);

    /// <summary>The usual message: a text by its key, over the present pop-up.</summary>
    public static void Tell(string key, params object?[] values) => Show(Localization.Get(key, values), issub: true, null);

    /// <summary>Lets the player choose. The actions close the box themselves; a button without one just does that.</summary>
    /// <param name="leftTxt">Empty leaves the button as it was.</param>
    public static void ShowConfirm(string msg, bool issub, Action? left, Action? right, string leftTxt, string rightTxt, string title = UsualTitle) =>
        Instance.Ask(Choice(msg, left, right, leftTxt, rightTxt, title), issub);

    /// <summary>The same beside the pop-ups, which don't notice it.</summary>
    public static void ShowConfirmAsWindow(string msg, Action? left, Action? right, string leftTxt, string rightTxt, string title = UsualTitle) =>
        Instance.Ask(Choice(msg, left, right, leftTxt, rightTxt, title) with { IsWindow = true }, issub: true);

    /// <summary>Turns the question that was asked last into a warning.</summary>
    public static void Warn() => Instance.Change(static message => message.Warns = true);

    /// <summary>Who agrees to the question that was asked last pays, and that isn't left to the Enter key.</summary>
    public static void Costs() => Instance.Change(static message => message.Costs = true);

    /// <summary>Lets confetti rain over what was told last.</summary>
    public static void Cheer() => Instance.Change(static message => message.Cheers = true);

    public static void SetMidButtonAction(Action? action) => Instance.Change(message => message.Mid = action);

    /// <summary>Later messages have that size too.</summary>
    public static void SetFontSize(int size) => Instance.Change(message => message.FontSize = size);

    /// <summary>Shows what the message is about.</summary>
    public static void SetItemIcon(PurchasedItem item) => SetPicture(item == PurchasedItem.None ? "" : item.Picture());

    /// <inheritdoc cref="SetItemIcon"/>
    public static void SetPicture(string picture) => Instance.Change(message => message.Picture = picture);

    public void SetString(string str) => Change(message => message.Text = str);

    public void SetFunc(Action? func) => Change(message => message.Finished = func);

    public override void OnCreate()
    {
        LeftBtn.OnClick = () => Choose(_present?.Left);
        RightBtn.OnClick = () => Choose(_present?.Right);
        MidBtn.OnClick = Agree;
        _leftBtnPos = LeftBtn.Node.Position;
        _rightBtnPos = RightBtn.Node.Position;
        _msgWidth = MessageLabel.Width;
        _last.FontSize = MessageLabel.FontSize;
    }

    public override void OnPreShow() => Write();

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        GetChild("Confetti").Active = _present?.Cheers == true;
    }

    public override void OnHideEffectPlayOver()
    {
        GetChild("Confetti").Active = false;
        base.OnHideEffectPlayOver();
    }

    public override void HideWindow(bool bShowEffect)
    {
        bool goes = IsInFront;
        base.HideWindow(bShowEffect);
        if (!goes || _present is not { } message)
        {
            return;
        }

        if (!IsHeld)
        {
            _present = null;
        }

        Action? finished = message.Finished;
        message.Finished = null;
        Guard.Run("the end of a message", finished);
        if (_present is null && _waiting.Count > 0)
        {
            BoxMessage next = _waiting[0];
            _waiting.RemoveAt(0);
            Open(next, issub: true);
            UIObject.GetBelow<UIEffectPlayer>()?.ResetToBeginning();
        }
    }

    private static BoxMessage Choice(string msg, Action? left, Action? right, string leftTxt, string rightTxt, string title) => new()
    {
        Text = msg,
        Title = title,
        Mode = ButtonMode.LeftCancel_RightOK,
        Left = left,
        Right = right,
        LeftText = leftTxt,
        RightText = rightTxt,
    };

    private void Ask(BoxMessage message, bool issub)
    {
        message.FontSize = _last.FontSize;
        message.LeftText = message.LeftText.Length > 0 ? message.LeftText : _last.LeftText;
        message.RightText = message.RightText.Length > 0 ? message.RightText : _last.RightText;
        _last = message;
        if (IsInFront && _present is not null)
        {
            _waiting.Add(message);
            return;
        }

        if (_present is { } covered && IsHeld)
        {
            _waiting.Insert(0, covered);
        }

        Open(message, issub);
    }

    private void Open(BoxMessage message, bool issub)
    {
        _present = message;
        if (message.IsWindow)
        {
            ShowWindow();
        }
        else
        {
            Windows.Open(this, over: issub);
        }
    }

    private void Change(Action<BoxMessage> change)
    {
        change(_last);
        if (_last == _present)
        {
            Write();
        }
    }

    private void Write()
    {
        BoxMessage message = _present ?? _last;
        MessageLabel.Text = message.Text;
        MessageLabel.FontSize = message.FontSize;
        Title.Key = message.Title;
        Write(LeftTxt, message.LeftText);
        Write(RightTxt, message.RightText);
        ShowPicture(message.Picture);

        Dye(LeftTxt, message.Warns ? Go : Other);
        Dye(RightTxt, message.Warns ? Danger : Go);

        LeftBtn.Main = message.Warns;
        RightBtn.Main = !message.Warns && !message.Costs;

        bool asks = message.Mode != ButtonMode.JustOK;
        bool swapped = message.Mode == ButtonMode.LeftOk_RightCancle;
        MidBtn.Node.Active = !asks;
        LeftBtn.Node.Active = RightBtn.Node.Active = asks;
        LeftBtn.Node.Position = swapped ? _rightBtnPos : _leftBtnPos;
        RightBtn.Node.Position = swapped ? _leftBtnPos : _rightBtnPos;
    }

    private void ShowPicture(string picture)
    {
        float room = picture.Length > 0 ? RoomOfPicture : 0;
        GetChild("Subject").Active = SpriteGetItem.Node.Active = room > 0;
        SpriteGetItem.Picture = picture;
        MessageLabel.Width = _msgWidth - room;
        MessageLabel.Node.LocalPositionX(room / 2);
    }

    /// <summary>Until somebody names a button it has the word of its template.</summary>
    private static void Write(Label label, string text)
    {
        if (text.Length > 0)
        {
            label.Text = text;
        }
    }

    private static void Dye(Label label, (string Picture, Rgba Ink, Rgba Shadow) colour)
    {
        label.Node.Parent!.Get<Sprite>()!.Picture = colour.Picture;
        label.EffectColor = colour.Ink;
        label.ShadowColor = colour.Shadow;
    }

    private void Agree()
    {
        BoxMessage? answered = _present;
        Action? action = answered?.Mid;
        answered?.Mid = null;
        Guard.Run("the button of a message", action);
        if (_present == answered)
        {
            Close();
        }
    }

    private void Choose(Action? action)
    {
        if (action is null)
        {
            Close();
        }
        else
        {
            action();
        }
    }
}
