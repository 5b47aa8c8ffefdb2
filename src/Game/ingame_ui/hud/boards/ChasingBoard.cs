/*
 * Shows the chase while the game's switch is on and its manager calls it active. Fill chooses the
 * visible parts, then Tick runs the key's countdown. Both may use the manager unchecked, because
 * they run only after CheckOpen has found one.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>The chase, and how long its key still waits.</summary>
internal sealed class ChasingBoard(UIHud hud) : HudBoard(hud, "ChasingBoard", "ChasingBtn")
{
    /// <summary>
    /// With 3 days and 1 hour left it writes 3 and the word for days; with exactly 3 days,
    /// 72:00:00.
    /// </summary>
    private readonly BoardTime _time = new(hud.Get<Label>("ChasingCountDown"), mostDays: 3);

    private static ChasingManager Chase => ChasingManager.Instance!;

    public override void OnClick() => Windows.Open<UIChasingInfo>();

    protected override bool CheckOpen()
    {
        if (!GameEnviroment.Instance.OpenChasing || ChasingManager.Instance is not { } chase)
        {
            return false;
        }

        chase.CheckActive();
        return chase.IsActive;
    }

    protected override void Fill()
    {
        Chase.RefreshChasingData();
        Node.Find("ChasingTip")!.Active = !Chase.IsFinishOrFail();
        _time.Node.Active = !Chase.IsFinishOrFail() && Chase.GetKeyActiveCountDown() > TimeSpan.Zero;
    }

    protected override void Tick()
    {
        if (Chase.Day.IsOver)
        {
            Refresh();
        }
        else
        {
            CountDown(_time, Chase.GetKeyActiveCountDown());
        }
    }
}
