/*
 * Drives a challenge run from a prepared save to its end, as the base for the run tests. Arrive
 * comes first: it writes the save, starts the game, logs in, joins a room and puts easy stages in
 * place. BeginRun then opens the first board, WinRound or LoseRound plays it up to the window
 * between stages, and GoOn leads to the next board. PlayUntilLeft or Quit sees the run out.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Modes;
using Game.Play;
using Game.Rewards;

namespace Game.Tests.ChallengeRuns;

/// <summary>A player with 41 finished stages, in a room whose five stages are each won by one move.</summary>
public abstract class RunGame : HeadlessGame
{
    protected const string Easy = "trials/one-move";
    protected const int Newest = 42;

    protected static UIChallengeStage Between => Windows.Get<UIChallengeStage>();

    protected static UIGameChallengeHead Head => Windows.Get<UIGameChallengeHead>();

    protected static CloudGameUser Account => CloudGameUser.Current;

    /// <summary>
    /// Read by Arrive when it starts the game, so a test sets it beforehand.
    /// </summary>
    protected SkinName? Edition { get; set; }

    /// <param name="team">The pets in the slots, with their levels.</param>
    protected void Arrive(params (PetEnum Pet, int Level)[] team)
    {
        // The save has to be complete before Start. Pets holds id and level pairs, each followed
        // by a comma, while PetsInChallenge holds the ids with a closing 0, so an empty team gives
        // "" and "0".
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", Newest);
        DB.SetInt("FinishedStageCount", Newest - 1);
        DB.SetInt("StageFTUEFinished", Newest);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", Newest);
        DB.SetString("Pets", string.Concat(team.Select(member => $"{(int)member.Pet},{member.Level},")));
        DB.SetString("PetsInChallenge", string.Join(',', team.Select(member => (int)member.Pet).Append(0)));
        Start(edition: Edition);
        PlayUntilLogin();
        PlayUntil("UILogin");
        Click("UILogin", "PlayBtn");
        PlayUntil(() => GlobalVars.CurAppFlow == TAppFlow.Map && !GlobalVars.IsLoading);
        CloudStore.Instance!.AutoJoinRoom(null, null);
        PlayUntilAnswered();
        for (int round = 1; round <= ChallengeManager.Stages; round++)
        {
            // A run takes three steps off a stage's limit, so five here leave two on the board.
            Replace(round, Easy, 5);
        }
    }

    /// <summary>
    /// Rounds count from 1 and the list from 0. The stages are those of the current server day, so
    /// after a change of day the replacement has to be made again.
    /// </summary>
    protected static void Replace(int round, string file, int? steps = null) => ScriptedStages.Replace(ChallengeManager.StagesOf(GlobalVars.ServerTime)[round - 1], file, steps);

    protected StageTry BeginRun()
    {
        // Pop-ups are dropped and the room's data is awaited first, because the run must be
        // admitted before it can start.
        Windows.State!.DropPopUpWindows();
        RankManager.Singleton!.InitChallengeData(null);
        PlayUntilAnswered();
        Assert.True(RunStart.Admit());
        RunStart.StartChallenge();
        return PlayUntilBoard();
    }

    /// <summary>Up to the tick in which the win is booked.</summary>
    protected StageTry WinBoard()
    {
        StageTry stage = PlayUntilBoard();
        while (!stage.Game.IsOver)
        {
            PlayMove();
        }

        // The board is over some ticks before the end is decided, so a test that stops here can
        // still act before the result window opens.
        PlayUntil(() => stage.End.IsDecided);
        return stage;
    }

    /// <summary>Up to the window's button.</summary>
    protected void WinRound()
    {
        WinBoard();
        PlayUntilButton();
    }

    /// <summary>The stage must be one that its steps can't win.</summary>
    protected void LoseRound()
    {
        for (StageTry stage = PlayUntilBoard(); !stage.Game.IsOver;)
        {
            PlayMove();
        }

        // Running out of steps first brings an offer to play on; quitting turns it down and lets
        // the round end as lost.
        PlayUntil("UIGameEnd");
        GameState.Instance.QuitGame();
        PlayUntilButton();
    }

    protected void PlayUntilButton()
    {
        // The window appears before its button can be used, so both are awaited.
        PlayUntil(nameof(UIChallengeStage));
        PlayUntil(() => Between.GetChild("ConfirmBtn").Active);
    }

    protected StageTry GoOn()
    {
        // Some stages have a dialog before them, which would hold back the board until it is
        // skipped.
        Click(nameof(UIChallengeStage), "ConfirmBtn");
        PlayUntil(() => PopUp is null);
        if (Windows.IsVisible<Game.Map.UIDialog>())
        {
            Click("UIDialog", "SkipBtn");
        }

        return PlayUntilBoard();
    }

    protected void PlayUntilLeft()
    {
        // Leaving goes on after the run has stopped being played, and the cloud's answers come
        // later still; tests read the account after all three.
        PlayUntil(() => !ChallengeRun.IsPlayed && !RunExit.IsLeaving);
        PlayUntilAnswered();
    }

    /// <summary>From the pause menu's way out, or the back key between two stages.</summary>
    protected void Quit()
    {
        PressEscape();
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "RightBtn");
        PlayUntilLeft();
    }
}
