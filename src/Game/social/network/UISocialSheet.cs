using Engine.Motion;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>The network's own question, over everything of the game. Closing it in any way but by its main button is a no.</summary>
public sealed class UISocialSheet : UIWindow
{
    /// <summary>Mostly the cloud needs less. Until then the last answer stays, so that the line doesn't flicker from letter to letter.</summary>
    private const double SecondsToAnswer = 0.2;

    private TextInput NameTxt => field ??= GetChildComponent<TextInput>();
    private Button ConnectBtn => field ??= GetChildComponent<Button>();

    private ConnectionPreview _preview = new();
    private Action<string?>? _answer;
    private bool _isName;
    private bool _isWritable;

    /// <summary>What the line below the name tells of.</summary>
    private (bool CanConnect, ConnectionTarget? Target) _told;
    private double _typedAt;

    public override bool IsAboveAll => true;

    /// <summary>No new account gets a name that shows as blocks. One that has such a name is found by it all the same.</summary>
    private bool CanConnect => _isName && (_isWritable || (_preview.IsOver && _preview.Target is not { Name: null }));

    /// <param name="preview">Is asked about each name on the way.</param>
    /// <param name="answer">Runs once, with the name or with none.</param>
    public void Ask(ConnectionPreview preview, Action<string?> answer)
    {
        _preview = preview;
        _answer = answer;
        NameTxt.Value = SocialLoginManager.NickName;
        ShowWindow();
    }

    /// <summary>Nobody waits for the answer any more.</summary>
    public void Withdraw()
    {
        _answer = null;
        Close();
    }

    public override void OnCreate()
    {
        PlayerName.Watch(NameTxt, ShowName);
        ConnectBtn.OnClick = Connect;
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnShow()
    {
        ShowName();
        Tell();
        NameTxt.Focus();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        bool isAnswerDue = _isName && _preview.Target is null && Timer.GetGameTimeSinceStartUp() < _typedAt + SecondsToAnswer;
        if (!isAnswerDue && _told != (CanConnect, _preview.Target))
        {
            Tell();
        }
    }

    public override void OnHide() => Answer(null);

    /// <param name="target">What the name opens; none while that isn't known.</param>
    internal void Show(ConnectionTarget? target)
    {
        string account = target switch
        {
            null => "",
            { Name: { } name, Level: var level } => Localization.Get("SocialSheetAccount", PlayerText.Plain(name), level),
            _ => Localization.Get("SocialSheetNewAccount"),
        };
        string gold = target is { Gold: > 0 and var coins } ? "  " + Stress(Localization.Get("SocialSheetGold", coins)) : "";
        GetChildComponent<Label>("Target").Text = account + gold;
        GetChildComponent<Label>("Rule").Text = target is { LeavesFriends: true } ? Stress(Localization.Get("SocialSheetFriends")) : Localization.Get("SocialSheetRule");
    }

    private static string Stress(string text) => $"[d96a00]{text}[-]";

    private void Tell()
    {
        _told = (CanConnect, _preview.Target);
        ConnectBtn.SetUsable(CanConnect);
        Show(_preview.Target);
        if (!CanConnect)
        {
            GetChildComponent<Label>("Target").SetKey(_isName ? "UINameLetters" : "UINameLimit");
        }

        ShowPortrait();
    }

    private void ShowName()
    {
        string name = PlayerName.From(NameTxt.Value);
        _isName = PlayerName.IsLongEnough(name);
        _isWritable = UIObject.Scene.Services.Fonts.CanWrite(name);
        _preview.Look(SocialStandIn.ProfileOf(name).Id, _isName ? name : "");
        ConnectBtn.SetUsable(CanConnect);
        _typedAt = Timer.GetGameTimeSinceStartUp();
        ShowPortrait();
    }

    /// <summary>Of the account, if it spells the name otherwise.</summary>
    private void ShowPortrait()
    {
        Sprite portrait = GetChildComponent<Sprite>("Portrait");
        string picture = _isName ? SocialPortraits.PictureOf(SocialStandIn.PortraitOf(_preview.Name)) : "SocialPortraitNone";
        if (portrait.Picture != picture)
        {
            portrait.Picture = picture;
            GetChildComponent<ClipPlayer>("Passenger").Play("Knock");
        }
    }

    private void Connect()
    {
        Answer(PlayerName.From(NameTxt.Value));
        Close();
    }

    private void Answer(string? name)
    {
        Action<string?>? answer = _answer;
        _answer = null;
        answer?.Invoke(name);
    }
}
