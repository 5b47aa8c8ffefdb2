using System.Numerics;
using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>How many achievements wait to be collected. It sits on the main button, and on their own while the menu is open.</summary>
internal sealed class AchievementBadge
{
    /// <summary>The editions' places count from the left bottom corner of a button this large, whatever size ours has.</summary>
    private const float MeasuredOn = 120;

    private readonly NumberDrawer _count;
    private readonly TweenPosition _way;
    private readonly HudSlide _button;

    public AchievementBadge(UIHud hud)
    {
        _count = hud.Get<NumberDrawer>("ArchivementCount");
        _way = hud.Get<TweenPosition>("ArchivementCount");
        _button = hud.Get<HudSlide>("ArchivementBtn");
    }

    private static Vector2 PlaceOnButton => GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Wrenmarsh => new(85, 90),
        SkinName.Hollowmint => new(80, 80),
        SkinName.Gorsefield => new(70, 80),
        _ => new(105, 105),
    };

    public void Refresh()
    {
        bool counts = GlobalVars.CurAppFlow is TAppFlow.Map or TAppFlow.LoginScreen && CloudLoginManager.IsSettled;
        int waiting = counts ? ArchivementManager.Instance?.CanGetRewardAchivementCount ?? 0 : 0;
        _count.Node.Active = waiting > 0;
        _count.SetNumberRapid(waiting);
    }

    /// <summary>It travels with the button, which fades on its way, and is read all along.</summary>
    public void Follow()
    {
        TweenPosition button = _button.Node.Get<TweenPosition>()!;
        Vector2 onButton = ((PlaceOnButton / MeasuredOn) - new Vector2(0.5f)) * _button.Node.Get<Widget>()!.Width;
        _way.To = button.To + new Vector3(onButton, 0);
        _way.Duration = button.Duration;
        if (_button.Node.Active)
        {
            _way.Play(_button.IsIn);
        }
        else
        {
            _way.StopAtStart();
        }
    }
}
