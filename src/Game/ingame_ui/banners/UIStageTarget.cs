using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The banner across the board: the goals at the start, a reshuffle, a loss. Who shows it hides it again.</summary>
public sealed class UIStageTarget : UIWindow
{
    private const float GoalsY = -30;

    /// <summary>In the order of the modes.</summary>
    private static readonly string[] Boards = ["CollectBoard", "AutoResortBoard", "FailedBoard", "BonusPhaseBoard"];

    private static readonly string[] Bands = ["CollectBoard/Background", "AutoResortBoard/Board", "FailedBoard/Board"];

    public enum TargetMode
    {
        StageTarget,
        AutoResort,
        GameFailed,
        BonusPhase,
    }

    public override BackKey BackKey => BackKey.Dead;

    /// <summary>What it says when it is next shown.</summary>
    public TargetMode Mode { get; set; }

    /// <summary>Its bands keep their width, and its goals stand closer.</summary>
    private static bool IsCompact => GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh;

    /// <summary>The banner, ready to be shown with this to say. What it said before is cut short.</summary>
    public static UIStageTarget In(TargetMode mode)
    {
        UIStageTarget banner = Windows.Get<UIStageTarget>();
        banner.HideWindow(false);
        banner.Mode = mode;
        return banner;
    }

    public override void OnScreenChanged()
    {
        foreach (string band in IsCompact ? [] : Bands)
        {
            GetChildComponent<Sprite>(band).Width = UIObject.Scene.Services.Screen.Width + 1;
        }
    }

    public override void OnPreShow()
    {
        for (int i = 0; i < Boards.Length; i++)
        {
            GetChild(Boards[i]).Active = i == (int)Mode;
        }

        if (Mode == TargetMode.StageTarget)
        {
            ShowGoals(Goal.AllOf(StageTry.Current?.Game.Area.Stage));
        }
        else if (Mode == TargetMode.GameFailed)
        {
            GetChildComponent<Sprite>("Loss").Picture = StageTry.Current is { End.Outcome.CostsHeart: true } ? "HeartBroken" : "FoxSad";
        }
    }

    private static int[] PlacesOf(int goals) => goals switch
    {
        1 => [0],
        2 => [-50, 60],
        3 => [-100, 0, 100],
        4 => IsCompact ? [-140, -50, 50, 140] : [-160, -50, 60, 170],
        _ => [],
    };

    /// <summary>The fewer they are, the larger.</summary>
    private static float ZoomOf(int goals) => goals switch
    {
        1 => 1.6f,
        2 => 1.55f,
        3 => 1.45f,
        _ => 1.3f,
    };

    private void ShowGoals(Goal[] goals)
    {
        int count = goals.Count(goal => goal.Count > 0);
        int[] places = PlacesOf(count);
        GetChild("Zoom").Scale = new Vector3(ZoomOf(count), ZoomOf(count), 1);
        for (int slot = 0; slot < goals.Length; slot++)
        {
            Sprite icon = GetChildComponent<Sprite>($"Icon{slot + 1}");
            Node group = icon.Node.Parent!;
            group.Active = goals[slot].Count > 0;
            icon.Picture = goals[slot].Picture;
            GetChildComponent<Label>($"CollectCount{slot + 1}").Write($"{goals[slot].Count}");
            if (slot < places.Length)
            {
                group.Position = new Vector3(places[slot], GoalsY, 0);
            }
        }
    }
}
