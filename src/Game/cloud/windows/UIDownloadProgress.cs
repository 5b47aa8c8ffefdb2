/*
 * Shows the stage the account has reached and moves the map there once the player confirms.
 * Announce fills in Progress before it hands the window to MapPopManager, because OnShow reads its
 * texts from it. The OK button closes the window and then runs Jump, which changes the map area.
 */
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Map;

namespace Game.Cloud;

/// <summary>Tells the player that the account has brought their stages back, and takes them there.</summary>
public sealed class UIDownloadProgress : UIWindow
{
    internal NewProgress Progress { get; set; } = new(1, 1);

    public override BackKey BackKey => BackKey.Dead;

    internal static void Announce(NewProgress progress)
    {
        if (!GlobalVars.IsInStage)
        {
            EndLessons();
        }

        UIDownloadProgress window = Windows.Get<UIDownloadProgress>();
        window.Progress = progress;
        MapPopManager.SetPopWindowInMap(window, 0);
    }

    public override void OnCreate() => AddButtonClick("OKBtn", () =>
    {
        Close();
        Jump();
    });

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChildComponent<Label>("MessageLabel").Text = Progress.Message;
        GetChildComponent<Label>("StageLabel").Write($"{Progress.CloudStage}");
        GlobalVars.Sounds?.PlaySound("RewardUnlock");
    }

    private static void EndLessons()
    {
        if (Windows.IsVisible<UIFTUE>())
        {
            Windows.Get<UIFTUE>().FinishFtue();
        }

        FtueManager.Instance.Skip();
    }

    private static void Jump()
    {
        // Without a map, or during a stage, the button only closes the window.
        if (GlobalVars.IsInStage || Only<MapController>.Instance is not { } map)
        {
            return;
        }

        int area = MapAreas.IndexOf(NewProgress.Destination);
        // The area on show needs no loading screen, but still goes through Arrive, so that the
        // next stage is opened and the area is set again.
        if (area == map.CurrentMapIndex)
        {
            Arrive();
            return;
        }

        UILoading.ShowLoading(() =>
        {
            Arrive();
            UILoading.HideLoading();
        });

        void Arrive()
        {
            // The area was worked out before this call, so what OpenNext changes no longer affects
            // where the map goes.
            NewProgress.OpenNext();
            map.ChangeMapArea(area, bforce: true);
        }
    }
}
