using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Tells of a newer version. When the update is forced, the only way out of it is out of the game.</summary>
public sealed class UINewVersion : UIWindow
{
    private Button OKBtn => field ??= GetChildComponent<Button>();
    private Button CancelBtn => field ??= GetChildComponent<Button>();

    private float _okBesideCancel;
    private bool _isForced;

    public override BackKey BackKey => BackKey.Dead;

    public void SetNewVersion(int newVersion, int curVersion)
    {
        _isForced = AnnouncedVersion.IsForced;
        string message = _isForced ? "VersionTooLow" : AnnouncedVersion.Notes;
        GetChildComponent<ReadingPane>("Message").Show(message.Length > 0 ? message : "NewVersionPlain");
        GetChildComponent<Label>("VersionLabel").SetKey("VersionCompare", CapsConfig.GetVersionString(curVersion), CapsConfig.GetVersionString(newVersion));
        CancelBtn.Node.Active = !_isForced;
        OKBtn.Node.LocalPositionX(_isForced ? 0 : _okBesideCancel);
        if (!_isForced)
        {
            AnnouncedVersion.OfferedOn = GlobalVars.TimeNow.DayOfYear;
        }
    }

    public override void OnCreate()
    {
        OKBtn.OnClick = Update;
        CancelBtn.OnClick = Leave;
        _okBesideCancel = OKBtn.Node.Position.X;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    private void Update()
    {
        AnnouncedVersion.OpenPage();
        Leave();
    }

    private void Leave()
    {
        if (_isForced)
        {
            BaseApplication.BaseSingleton.Quit();
        }
        else
        {
            Close();
        }
    }
}
