using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.IngameUi;

namespace Game.Events;

/// <summary>The five stages of the page below a result, with a hat on the one that is next, or was just lost.</summary>
public sealed class UIHalloweenProgress : UIWindow
{
    private const int Icons = HalloweenActivity.StagesOfPage;

    public override void OnScreenChanged() => GetChild("Shelf").Scale = new(UIObject.Scene.Services.Screen.IsWide ? 0.84f : 1);

    /// <summary>A loss has been charged already, but the result still shows where it happened.</summary>
    public override void OnShow() => Show(Windows.Get<UIRetry>().Outcome is { IsWon: false, Festival: not null } lost
        ? lost.FestivalProgress
        : FestivalManager.Instance?.halloweenActivity?.FinishedStageId ?? 0);

    private static void PlayHatEffect(ClipPlayer hat)
    {
        hat.Stop();
        hat.Play("Drop");
    }

    private void Show(int finished)
    {
        int first = finished < Icons ? 0 : Icons;
        for (int i = 0; i < Icons; i++)
        {
            Node icon = GetChild($"LevelIcon{i + 1}");
            icon.Get<Sprite>()!.Picture = i == Icons - 1 ? "process_button_3" : first + i < finished ? "process_button_1" : "process_button_2";
            icon.Find<Label>("Label")!.Write($"{first + i + 1}");
            ClipPlayer hat = icon.Find<ClipPlayer>("Hat")!;
            hat.Node.Active = first + i == finished;
            PlayHatEffect(hat);
        }

        GetChild("Treats").Active = FestivalManager.Instance?.halloweenActivity?.rewards.Any(treat => treat.rewardLevel == first + Icons && treat.HadReward) != true;
    }
}
