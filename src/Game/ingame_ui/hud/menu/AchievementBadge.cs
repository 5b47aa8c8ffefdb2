using System.Numerics;
using Engine.Scenes;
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
    private readonly Node _button;
    private readonly Node _home;
    private readonly Vector3 _homePlace;

    public AchievementBadge(UIHud hud)
    {
        _count = hud.Get<NumberDrawer>("ArchivementCount");
        _button = hud.Child("ArchivementBtn");
        _home = hud.Child("MainImg");
        _homePlace = _count.Node.Position;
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

    public void Follow(bool menuIsOpen)
    {
        bool moves = menuIsOpen && _button.Active;
        Vector2 onButton = ((PlaceOnButton / MeasuredOn) - new Vector2(0.5f)) * _button.Get<Widget>()!.Width;
        _count.Node.SetParent(moves ? _button : _home);
        _count.Node.Position = moves ? new Vector3(onButton, 0) : _homePlace;
    }
}
