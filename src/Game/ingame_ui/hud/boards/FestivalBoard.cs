using Engine.Ui;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>A festival, and how long it still lasts.</summary>
internal sealed class FestivalBoard(UIHud hud, FestivalType type, string window, bool isInEdition) : HudBoard(hud, $"{type}Board", $"{type}Btn", window)
{
    private readonly BoardTime _time = new(hud.Get<Label>($"{type}Time"), mostDays: 3);

    private FestivalActivity? Activity => type == FestivalType.Halloween ? FestivalManager.Instance?.halloweenActivity : FestivalManager.Instance?.christmasActivity;

    public static FestivalBoard Halloween(UIHud hud) => new(hud, FestivalType.Halloween, "UIHalloweenMap", GameEnviroment.Instance.OpenHalloween);

    public static FestivalBoard Christmas(UIHud hud) => new(hud, FestivalType.Christmas, "UIChristmasMap", GameEnviroment.Instance.OpenChristmas);

    public override void OnClick() => FestivalManager.Instance?.ShowFestivalMap();

    protected override bool CheckOpen()
    {
        if (!isInEdition || Activity is not { } festival)
        {
            return false;
        }

        festival.RefreshActive();
        return festival.IsActive;
    }

    protected override void Tick() => CountDown(_time, Activity!.GetActivityCountDown());
}
