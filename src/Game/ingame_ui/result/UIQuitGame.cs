/*
 * Asks for confirmation before the player quits a stage. OnShow chooses one of three boards by the
 * running festival, then sets the heart, the message and the title, with extra artwork for a
 * riddle. The quit buttons lead to GameState.QuitGame, the other two just close the window. Once
 * the opening effect is over the heart shakes, and hiding clears that effect.
 */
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
    private EffectScope Effects => field ??= new EffectScope(GetChild("NormalBoard"));

    private Node? _riddleUI;

    public override void OnCreate()
    {
        AddButtonClick("QuitBtn", OnClickQuit);
        AddButtonClick("HalloweenQuitBtn", OnClickQuit);
        AddButtonClick("ChristmasQuitBtn", OnClickQuit);
        AddButtonClick("GoBackBtn", Close);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        // An activity counts only in festival mode; otherwise the normal board is shown.
        FestivalActivity? festival = FestivalManager.Instance is { isFestivalMode: true } running ? running.CurrentActivity : null;
        bool isFree = festival is ChristmasActivity { LosesNothing: true };
        GetChild("NormalBoard").Active = festival is null;
        GetChild("HalloweenBoard").Active = festival is HalloweenActivity;
        GetChild("ChristmasBoard").Active = festival is ChristmasActivity;
        GetChild("HeartIcon/Minus").Active = HeartManager.IsHeartAtStake;
        GetChild("Life").Active = !isFree;
        GetChild("AllGifts").Active = isFree;
        // The first match wins: a finished stage, then the festival's own warning, then whether a
        // heart is at stake.
        GetChildComponent<Label>("LabelDes").Key =
            StageTry.Current is { IsStageFinish: true } ? "GameQuitWon"
            : festival?.Warning ?? (HeartManager.IsHeartAtStake ? "GameQuitMessage" : "GameQuitFree");

        bool riddle = GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle;
        // Made the first time the window opens on a riddle and kept from then on; later showings
        // only switch it on or off.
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
        // The shaking heart belongs to the normal board, so festivals go without it.
        if (GetChild("NormalBoard").Active)
        {
            Effects.AddTweenerAnim("HeartShake", GetChild("HeartIcon"));
        }
    }

    public override void OnHide() => Effects.Clear();

    private static void OnClickQuit() => GameState.Instance.QuitGame();
}
