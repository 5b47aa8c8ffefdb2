using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Events;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Asks before a stage is given up, and shows what that would cost: a heart, or a festival's energy or life.</summary>
public sealed class UIQuitGame : UIWindow
{
    private EffectScope _effects = null!;
    private Node? _riddleUI;

    public override void OnCreate()
    {
        _effects = new EffectScope(GetChild("NormalBoard"));
        AddButtonClick("QuitBtn", OnClickQuit);
        AddButtonClick("HalloweenQuitBtn", OnClickQuit);
        AddButtonClick("ChristmasQuitBtn", OnClickQuit);
        AddButtonClick("GoBackBtn", Close);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        FestivalType? festival = FestivalManager.Instance is { isFestivalMode: true } running ? running.CurrentType : null;
        bool isFree = FestivalManager.Instance is { CurrentActivity: ChristmasActivity { LosesNothing: true } };
        GetChild("NormalBoard").Active = festival is null;
        GetChild("HalloweenBoard").Active = festival == FestivalType.Halloween;
        GetChild("ChristmasBoard").Active = festival == FestivalType.Christmas;
        GetChild("HeartIcon/Minus").Active = HeartManager.IsHeartAtStake;
        GetChild("Life").Active = !isFree;
        GetChild("AllGifts").Active = isFree;
        GetChildComponent<Label>("LabelDes").Key = festival switch
        {
            _ when StageTry.Current is { IsStageFinish: true } => "GameQuitWon",
            FestivalType.Halloween => "Halloween_Quit_Des",
            FestivalType.Christmas when isFree => "Christmas_Quit_Free",
            FestivalType.Christmas => FestivalManager.Instance!.GetActivityEnergy() < 2 ? "Christmas_Quit_Des2" : "Christmas_Quit_Des1",
            _ => HeartManager.IsHeartAtStake ? "GameQuitMessage" : "GameQuitFree",
        };

        bool riddle = GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle;
        _riddleUI ??= riddle ? ResourceManager.Singleton.CreateUI("UIQuitGameRiddle", GetChild("BackBoard")) : null;
        _riddleUI?.Active = riddle;
        GetChild("Title").Active = !riddle;
        Label name = GetChildComponent<Label>("LevelBoardText");
        name.EffectColor = riddle ? RibbonInks.Riddle : RibbonInks.Plain;
        StageName.WriteTo(name);
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        if (GetChild("NormalBoard").Active)
        {
            _effects.AddTweenerAnim("HeartShake", GetChild("HeartIcon"));
        }
    }

    public override void OnHide() => _effects.Clear();

    private static void OnClickQuit() => GameState.Instance.QuitGame();
}
