namespace Game.App;

/// <summary>How far a new player has come on the first way into the game; each step is reported once.</summary>
public enum StarterStep
{
    GameInited,
    ShowLogin,
    ClickPlayBtn,
    FinishComic,
    Stage1Started,
    Stage1UseStep1,
    Stage1UseStep2,
    Stage1UseStep3,
    Stage1Win,
    SawMap,
    Stage2Clicked,
    Stage2Started,
    ShowChallengeNotice,
    ClickNoticeBtn,
    ShowChallengeUI,
    ClickStartBtn,
    StartChallenge,
}
