/*
 * Runs the developer's tools on the title window. The constructor binds the buttons, Show reveals
 * the board, and each bound action is followed by ShowValues, so the tiles follow what a button
 * has changed. The three toggles work differently: they reach the global switches only when
 * ApplySwitches is called.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Editor;

/// <summary>The developer's board on the title: progress, goods and the switches with which Play enters the game.</summary>
internal sealed class DebugBoard
{
    private const int Hearts = 5;
    private const int Gift = 100;

    private readonly UIWindow _title;
    /// <summary>
    /// One field serves three buttons, each with its own rule: a stage from 1, a mission that the
    /// manager knows, or a score from 0.
    /// </summary>
    private readonly DevField _number;
    private readonly Toggle _developerMode;
    private readonly Toggle _jumpStage;
    private readonly Toggle _openFTUE;

    public DebugBoard(UIWindow title)
    {
        _title = title;
        _number = new DevField(title, "JumpToInput");
        _developerMode = title.GetChildComponent<Toggle>("DeveloperCheck");
        _jumpStage = title.GetChildComponent<Toggle>("JumpStageCheck");
        _openFTUE = title.GetChildComponent<Toggle>("FTUECheck");
        Bind("JumpToBtn", JumpToStage);
        Bind("JumpMissionBtn", () => DevActions.ChangeMission(_number));
        Bind("ChangePayScoreBtn", ChangePayScore);
        Bind("RecoverHeartBtn", static () => Ledger.GrantHearts(Hearts, DevActions.Reason));
        // Joined delegates run in order: the coins, then the report, then the ShowValues that Bind
        // appends. The button below grants 100 coins as well as 100 pet points.
        Bind("AddCoinBtn", (Action)AddCoins + (static () => Analytics.CurrencyReward(Gift, DevActions.Reason)));
        Bind("AddCPBtn", (Action)AddCoins + (static () => DevActions.AddPetPoints(Gift)));
        Bind("ClearBtn", Wipes.WipeSave);
        Bind("ClearCloud", Wipes.AskToWipeCloud);
    }

    private static LocalUser User => LocalUser.Current;

    public void Show()
    {
        _title.GetChild("DebugBoard").Active = true;
        ShowValues();
    }

    public void ApplySwitches()
    {
        GlobalVars.UseFTUE = _openFTUE.Value;
        GlobalVars.DeveloperMode = _developerMode.Value;
        GlobalVars.AutoJumpStage = _jumpStage.Value;
    }

    private static void AddCoins()
    {
        DevActions.AddCoins(Gift);
        Analytics.DesignEvent("GetFreeCoins:Debug", Gift);
    }

    private void Bind(string button, Action action) => _title.AddButtonClick(button, action + ShowValues);

    private void JumpToStage()
    {
        // A refused entry gives null, so nothing happens here; the field has already marked itself
        // and played its sound. An entry of 0 is refused, and one beyond the last stage is cut
        // down to it in DevActions.
        if (_number.ReadNumber(static stage => stage >= 1) is { } stage)
        {
            DevActions.JumpToStage(stage);
        }
    }

    /// <summary>It is saved with its next change.</summary>
    private void ChangePayScore()
    {
        if (_number.ReadNumber(static score => score >= 0) is { } score)
        {
            User.PayScore = score;
        }
    }

    private void ShowValues()
    {
        ShowValue("StageTile", User.StageAvailableCount);
        ShowValue("MissionTile", User.CurMission);
        // The cast drops the fraction, so 12.9 is shown as 12.
        ShowValue("PayScoreTile", (int)User.PayScore);
        ShowValue("HeartTile", HeartManager.HeartCount);
        ShowValue("CoinTile", User.Coins);
        ShowValue("PetPointTile", User.PetPoint);
    }

    private void ShowValue(string tile, int value) => _title.GetChild(tile).Find<Label>("Value")!.Text = $"{value}";
}
