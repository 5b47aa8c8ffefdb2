using Engine.Ui;
using Game.App;
using Game.Map;

namespace Game.Events;

/// <summary>Where the day's chase stands, and the way on.</summary>
public sealed class UIChasingInfo : UIWindow
{
    private static readonly string[] Icons = ["IconNormal", "IconChasing", "IconFinish", "IconFailed"];

    private static ChasingManager Chase => ChasingManager.Instance!;

    private static bool GoesOn => Chase.State is ChasingState.UnStart or ChasingState.StartChasing or ChasingState.GetBox;

    public override void OnCreate()
    {
        AddButtonClick("ButtonClose", Close);
        AddButtonClick("ButtonChasing", ButtonChasing);
        GetChildComponent<Countdown>("LabelKeyCountDown").Left = static () => Chase.GetKeyActiveCountDown();
    }

    public override void OnScreenChanged() => ShrinkWhenWide(WeeklyWindows.WideScale);

    public override void OnShow() => RefreshView();

    /// <summary>The key or the day may run out while the player looks on.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Chase.Day.IsOver || (Chase.ShouldShowKey() && !Chase.IsKeyInTime()))
        {
            Chase.CheckActive();
            Chase.RefreshChasingData();
        }
    }

    /// <summary>Shows what has become of the chase, or goes with it.</summary>
    public void Turn()
    {
        if (Chase.IsActive)
        {
            RefreshView();
        }
        else
        {
            Close();
        }
    }

    /// <summary>However it is closed, a new box or key must not stay hidden.</summary>
    public override void OnCloseWindow()
    {
        if (Chase.showBoxCreate)
        {
            Chase.showBoxCreate = false;
            MapController.Instance.PlayChasingBox();
        }

        if (Chase.showKeyCreate)
        {
            Chase.showKeyCreate = false;
            MapController.Instance.PlayChasingKey();
        }
    }

    private void RefreshView()
    {
        (string icon, string words) = Chase.State switch
        {
            ChasingState.GetBox => ("IconChasing", "Chasing_Des2"),
            ChasingState.GetKey or ChasingState.Finish => ("IconFinish", "Chasing_Des3"),
            ChasingState.Fail => ("IconFailed", "Chasing_Des5"),
            ChasingState.UnStart when Chase.Day.IsHadBox.Value => ("IconFailed", Chase.Day.NewStageInChasing.Value == 0 ? "Chasing_Des4" : "Chasing_Des4Last"),
            _ => ("IconNormal", "Chasing_Des1"),
        };
        Array.ForEach(Icons, name => GetChild(name).Active = name == icon);
        GetChildComponent<Label>("LabelDes").SetKey(words);
        GetChild("ButtonChasing").Find<Label>("Label")!.SetKey(GoesOn ? "GO" : "OK");

        bool won = icon == "IconFinish";
        bool aboutTheKey = icon is "IconChasing" or "IconFailed";
        GetChild("KeyCountDown").Active = aboutTheKey;
        GetChild("SliderTarget").Active = !aboutTheKey;
        GetChild("SpriteSliderFinish").Active = won;
        GetChildComponent<ProgressBar>("SliderTarget").Value = won ? 1 : 0;
        GetChildComponent<Label>("LabelTargetCount").Text = won ? Localization.Get("Chasing_Finish") : "0/1";
    }

    private void ButtonChasing()
    {
        if (GoesOn && !Chase.showBoxCreate && !Chase.showKeyCreate)
        {
            WeeklyWindows.LeadToNextStage();
        }
        else if (Chase.State == ChasingState.GetKey)
        {
            Windows.Open<UIChasingReward>();
        }
        else
        {
            Close();
        }
    }
}
