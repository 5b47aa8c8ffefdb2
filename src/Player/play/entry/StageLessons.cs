using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;

namespace Game.Play;

/// <summary>Which tries begin with a lesson: the first ones of a player on the map, if the stage has any.</summary>
public static class StageLessons
{
    /// <summary>The next try of the chosen stage begins with one.</summary>
    public static bool IsDue => Find(GlobalVars.CurStageNum) is { } lesson && LessonFile.Load(lesson).Count > 0;

    public static bool CheckNeedFTUE() =>
        GlobalVars.CurAppFlow is TAppFlow.GameMode_Normal or TAppFlow.Map
        && FestivalManager.Instance is not { isFestivalMode: true }
        && (GlobalVars.UseFTUE || (!GlobalVars.DeveloperMode && LocalUser.Current.StageFTUEFinished < GlobalVars.CurStageNum));

    /// <summary>The name of the file that would hold it.</summary>
    internal static string? Find(int stage)
    {
        // A built-in lesson is written for its own board, not for one that a script has put in its place.
        string lesson = $"FTUE{stage}";
        bool isForAnotherBoard = ScriptedStages.Find(stage) is not null && ConfigFiles.FindBuiltIn(lesson) is not null;
        return CheckNeedFTUE() && GlobalVars.CurStageData?.DisableFTUE != 1 && !isForAnotherBoard && !GlobalVars.AutoJumpStage ? lesson : null;
    }
}
