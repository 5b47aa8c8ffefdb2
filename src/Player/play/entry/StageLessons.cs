using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;

namespace Game.Play;

/// <summary>Which tries begin with a lesson: the first ones of a player on the map, if the stage has any.</summary>
public static class StageLessons
{
    /// <summary>The next try of the chosen stage begins with one.</summary>
    public static bool IsDue => IsDueIn(GlobalVars.CurStageNum, GlobalVars.CurStageData);

    /// <summary>The next stage to be won begins with one.</summary>
    public static bool IsAhead => IsDueIn(Journey.Next, StageLoader.LoadStage(Journey.Next));

    /// <summary>The name of the file that would hold it.</summary>
    internal static string? Find(int stage, StageData? data)
    {
        // A built-in lesson is written for its own board, not for one that a script has put in its place.
        string lesson = $"FTUE{stage}";
        bool isForAnotherBoard = ScriptedStages.Find(stage) is not null && ConfigFiles.FindBuiltIn(lesson) is not null;
        return CheckNeedFTUE(stage) && data?.DisableFTUE != 1 && !isForAnotherBoard && !GlobalVars.AutoJumpStage ? lesson : null;
    }

    private static bool IsDueIn(int stage, StageData? data) => Find(stage, data) is { } lesson && LessonFile.Load(lesson).Count > 0;

    private static bool CheckNeedFTUE(int stage) =>
        GlobalVars.CurAppFlow is TAppFlow.GameMode_Normal or TAppFlow.Map
        && FestivalManager.Instance is not { isFestivalMode: true }
        && (GlobalVars.UseFTUE || (!GlobalVars.DeveloperMode && LocalUser.Current.StageFTUEFinished < stage));
}
