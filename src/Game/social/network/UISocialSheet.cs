using Engine.Motion;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>The network's own question, over everything of the game. Closing it in any way but by its main button is a no.</summary>
public sealed class UISocialSheet : UIWindow
{
    private TextInput _name = null!;
    private Button _connect = null!;
    private Action<string?>? _answer;

    public override bool IsAboveAll => true;

    /// <param name="answer">Runs once, with the name or with none.</param>
    public void Ask(Action<string?> answer)
    {
        _answer = answer;
        _name.Value = SocialLoginManager.NickName;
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
        _name = GetChildComponent<TextInput>("NameTxt");
        PlayerName.Watch(_name, ShowName);
        _connect = AddButtonClick("ConnectBtn", Connect);
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnShow()
    {
        ShowName();
        _name.Focus();
    }

    public override void OnHide() => Answer(null);

    private void ShowName()
    {
        string name = PlayerName.From(_name.Value);
        _connect.SetUsable(PlayerName.IsLongEnough(name));
        Sprite portrait = GetChildComponent<Sprite>("Portrait");
        string picture = _connect.Enabled ? SocialPortraits.PictureOf(SocialStandIn.PortraitOf(name)) : "SocialPortraitNone";
        if (portrait.Picture != picture)
        {
            portrait.Picture = picture;
            GetChildComponent<ClipPlayer>("Passenger").Play("Knock");
        }
    }

    private void Connect()
    {
        Answer(PlayerName.From(_name.Value));
        Close();
    }

    private void Answer(string? name)
    {
        Action<string?>? answer = _answer;
        _answer = null;
        answer?.Invoke(name);
    }
}
