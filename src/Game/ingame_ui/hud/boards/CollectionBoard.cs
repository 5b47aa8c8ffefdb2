/*
 * Shows the collection while it is switched on and active, with an icon set at each refresh and a
 * time written in each tick. When that time runs out, CountDown refreshes the board, so CheckOpen
 * decides whether it stays.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>This week's collection, and how long it still lasts.</summary>
internal sealed class CollectionBoard(UIHud hud) : HudBoard(hud, "CollectionBoard", "CollectionBtn")
{
    /// <summary>
    /// Without a limit of days it writes hours only: 6 days and 2 hours are 146:00:00.
    /// </summary>
    private readonly BoardTime _time = new(hud.Get<Label>("CollectionCountDown"));

    public override void OnClick()
    {
        Windows.Open<UICollectionInfo>();
        AdEvents.Send("collecttime:click_collecttime_window");
    }

    protected override bool CheckOpen()
    {
        if (!GameEnviroment.Instance.OpenCollection || CollectionManager.Instance is not { } collection)
        {
            return false;
        }

        collection.CheckActive();
        return collection.IsActive;
    }

    protected override void Fill() => Node.Find<Sprite>("CollectionIcon")!.Picture = CollectionManager.Instance!.GetCurrentIcon();

    protected override void Tick() => CountDown(_time, CollectionManager.Instance!.GetActiveCountDown());
}
