/*
 * Lets a developer change progress, goods, test group and switches from one window. OnCreate ties
 * each field to its button through AddField, whose handler runs the action and then refreshes the
 * hints; most actions end in DevActions. OnShow brings pictures and hints up to date each time the
 * panel appears, and needs the fields that OnCreate has filled. Setting progress or joining a test
 * group also closes the panel.
 */
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Modes;

namespace Game.Editor;

/// <summary>The developer's panel, behind the version in the settings. An empty field shows the present value.</summary>
public sealed class UIDevelopControl : UIWindow
{
    private DevField _stage = null!;
    private DevField _stars = null!;
    private DevField _area = null!;
    private DevField _gold = null!;
    private DevField _petPoints = null!;
    private DevField _hardScore = null!;
    private DevField _adSpace = null!;
    private DevField _mission = null!;
    private DevField _challengeDay = null!;

    private static LocalUser User => LocalUser.Current;

    public override void OnCreate()
    {
        // The field handed over is ignored, because progress needs the stage and the stars
        // together.
        _stage = AddField("StageTxt1", "OKBtn4", _ => SetProgress());
        _stars = new DevField(this, "StarNum");
        _area = AddField("StageTxt", "OKBtn1", JumpToArea);
        _gold = AddField("GoldTxt", "OKBtn2", static field => field.TakeCount(DevActions.AddCoins));
        _petPoints = AddField("PetPointTxt", "OKBtn3", static field => field.TakeCount(DevActions.AddPetPoints));
        _hardScore = AddField("HardScoreTxt", "OKBtn5", static field => field.TakeCount(static score => User.HardScore = score));
        _adSpace = AddField("AdSpaceTxt", "OKBtn6", static field => field.TakeCount(static seconds => GlobalVars.ShowFullScreenADInterval = seconds));
        _mission = AddField("MissionTxt", "OKBtn7", DevActions.ChangeMission);
        _challengeDay = AddField("ChallengeDay", "OKBtn8", LogChallengeStages);
        AddButtonClick("TestABtn", () => JoinTestGroup(0));
        AddButtonClick("TestBBtn", () => JoinTestGroup(1));
        AddButtonClick("FtueOpen", SwitchLessons);
        AddButtonClick("OpenAutoJumpBtn", SwitchAutoJump);
        AddButtonClick("ClearDataBtn", Wipes.AskToWipeBoth);
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        ShowPicture("FtueOpen", GlobalVars.UseFTUE ? "Radio_Open" : "Radio_Close");
        ShowAutoJump();
        ShowValues();
    }

    /// <summary>
    /// With lessons switched on, leaving the panel starts those of the map, if there is a map.
    /// </summary>
    public override void OnHide()
    {
        if (GlobalVars.UseFTUE)
        {
            Only<MapController>.Instance?.StartMapFtue();
        }
    }

    private static void JumpToArea(DevField field)
    {
        // Takes any whole number, since DevActions clamps it: 0 or -3 leads to the first area, and
        // too great a number to the last.
        if (field.ReadNumber(static _ => true) is { } area)
        {
            DevActions.JumpToArea(area);
        }
    }

    private static void LogChallengeStages(DevField field)
    {
        // The stages of that day only go to the log; a text that is no date is marked in the field
        // instead.
        if (field.ReadDate() is { } day)
        {
            Log.Info(ChallengeManager.GetChallengeStageStr(day));
        }
    }

    private DevField AddField(string name, string button, Action<DevField> use)
    {
        var field = new DevField(this, name);
        AddButtonClick(button, () =>
        {
            // The action comes first, so that the hints show its result. They lie apart from the
            // typed text, and a refused entry therefore stays in its field.
            use(field);
            ShowValues();
        });
        return field;
    }

    private void SetProgress()
    {
        // The stars are read only once the stage has passed, so a bad stage leaves the star field
        // unjudged, and nothing changes until both fit. Stage 12 with 5 stars rates stages 1 to 11
        // with 3, the most that DevActions allows, and makes 12 the newest.
        if (_stage.ReadNumber(static stage => stage >= 1) is { } stage && _stars.ReadNumber(static stars => stars >= 0) is { } stars)
        {
            DevActions.SetProgress(stage, stars);
            _stage.Clear();
            Close();
        }
    }

    private void JoinTestGroup(int group)
    {
        // Group 0 selects the normal variant of the stages and group 1 the TestB one; the current
        // stage is loaded again to match.
        DevActions.JoinTestGroup(group);
        Close();
    }

    private void SwitchLessons()
    {
        GlobalVars.UseFTUE = !GlobalVars.UseFTUE;
        ShowPicture("FtueOpen", GlobalVars.UseFTUE ? "BtnCheck" : "BtnCheckDisable");
    }

    private void SwitchAutoJump()
    {
        GlobalVars.AutoJumpStage = !GlobalVars.AutoJumpStage;
        ShowAutoJump();
    }

    private void ShowAutoJump() => ShowPicture("OpenAutoJumpBtn", GlobalVars.AutoJumpStage ? "switch-on" : "switch-off");

    private void ShowPicture(string button, string picture) => GetChildComponent<Sprite>(button).Picture = picture;

    private void ShowValues()
    {
        _stage.ShowPresent($"{Journey.Newest}");
        // The index counts from 0 and the field from 1, as JumpToArea expects. Without a map the
        // sum is null, and the hint stays empty.
        _area.ShowPresent($"{Only<MapController>.Instance?.CurrentMapIndex + 1}");
        _gold.ShowPresent($"{User.Coins}");
        _petPoints.ShowPresent($"{User.PetPoint}");
        // One decimal at most, and none for a whole value: 3.0 is shown as 3.
        _hardScore.ShowPresent($"{User.HardScore:0.#}");
        _adSpace.ShowPresent($"{GlobalVars.ShowFullScreenADInterval}");
        _mission.ShowPresent($"{User.CurMission}");
        _challengeDay.ShowPresent($"{GlobalVars.ServerTime:yyyy-MM-dd}");
        // A group other than 0 and 1 lights neither mark.
        GetChild("InGroupA").Active = GlobalVars.ABTest == 0;
        GetChild("InGroupB").Active = GlobalVars.ABTest == 1;
    }
}
