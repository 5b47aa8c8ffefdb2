using Game.App;
using Game.Rewards;

namespace Game.IngameUi;

/// <summary>The winning streak.</summary>
internal sealed class WinningBoard(UIHud hud) : HudBoard(hud, "WinningBoard", "WinningBtn")
{
    public override void OnClick() => Windows.Open<UIWinningStreak>();

    protected override bool CheckOpen()
    {
        WinningStreak.Instance?.CheckActive();
        return WinningStreak.Instance is { IsActive: true };
    }

    protected override void Tick()
    {
        if (WinningStreak.Instance!.TimeLeft == TimeSpan.Zero)
        {
            Refresh();
        }
    }
}
