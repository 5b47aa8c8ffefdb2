/*
 * Serves each festival with the same code: its type picks both the activity and the HUD objects.
 * At the end of the countdown the activity is asked again whether it is active.
 */
using Engine.Ui;
using Game.App;
using Game.Events;

namespace Game.IngameUi;

/// <summary>A festival, and how long it still lasts.</summary>
internal sealed class FestivalBoard(UIHud hud, FestivalType type) : HudBoard(hud, $"{type}Board", $"{type}Btn")
{
    /// <summary>
    /// The type's name is part of the object's name, as in HalloweenTime; if the two differ, the
    /// constructor throws.
    /// </summary>
    private readonly BoardTime _time = new(hud.Get<Label>($"{type}Time"), mostDays: 3);

    private FestivalActivity? Activity => FestivalManager.Instance?.ActivityOf(type);

    public static FestivalBoard Halloween(UIHud hud) => new(hud, FestivalType.Halloween);

    public static FestivalBoard Christmas(UIHud hud) => new(hud, FestivalType.Christmas);

    public override void OnClick() => FestivalManager.Instance?.ShowFestivalMap();

    protected override bool CheckOpen()
    {
        Activity?.RefreshActive();
        return Activity is { IsActive: true };
    }

    protected override void Tick() => CountDown(_time, Activity!.GetActivityCountDown());
}
