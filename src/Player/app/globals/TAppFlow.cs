namespace Game.App;

/// <summary>The screen that the player is on.</summary>
public enum TAppFlow
{
    LoginScreen,
    Map,
    ChallengeScreen,
    GameMode_Challenge,
    GameMode_Normal,
    GameMode_Riddle,
    RiddleScreen,
    TreeScreen,
}
