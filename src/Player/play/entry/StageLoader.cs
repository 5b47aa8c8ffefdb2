using Foundation;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.Modes;

namespace Game.Play;

/// <summary>Finds the file of a stage and reads it. A stage with a fault isn't handed out, so it can't be entered.</summary>
public static class StageLoader
{
    /// <summary>The stage that the player has chosen; null when it can't be played, which the caller has to say.</summary>
    public static StageData? LoadCurrentStage() => LoadStage(GlobalVars.CurStageNum);

    /// <summary>The same, or in a festival or a riddle the one whose turn it is. It is always read anew: the last one read may share no more than its number.</summary>
    public static StageData? LoadChosen() => FestivalManager.Instance switch
    {
        { isFestivalMode: true, CurrentActivity: { } festival } => LoadCurrentFestivalStage(festival),
        _ when GlobalVars.IsInRiddles => LoadCurrentRiddleStage(),
        _ => LoadCurrentStage(),
    };

    public static StageData? LoadStage(int number) => Load("stage", number, () => LoadListed(number));

    /// <param name="number">Counts the stages of all riddles, from 1.</param>
    public static StageData? LoadRiddleStage(int number) => Load("riddle", number, () =>
    {
        string name = $"RiddleLevel{number}";
        return LoadStageData(name, StageFile.NumberOf(name));
    });

    /// <summary>The row of the level list for this player's test group.</summary>
    public static LevelMapItem? FindLevel(int number)
    {
        Dictionary<string, LevelMapItem> levels = CapsConfig.Instance.LevelMap;
        string group = GlobalVars.ABTest switch
        {
            1 => "B",
            2 => "C",
            _ => "",
        };
        return levels.GetValueOrDefault($"{number}{group}") ?? levels.GetValueOrDefault($"{number}");
    }

    private static StageData? LoadCurrentRiddleStage() => LoadRiddleStage(RiddleManager.Instance?.GetCurrentRiddleId() ?? 1);

    private static StageData? LoadCurrentFestivalStage(FestivalActivity festival) => Load("Festival", festival.currentStageId, () =>
    {
        if (festival.currentStageId < 1 || festival.currentStageId > festival.StageCount)
        {
            return null;
        }

        (string file, int? steps) = ScriptedStages.Find(ScriptedStages.OfFestival) ?? (festival.GetActivityStage(festival.currentStageId - 1), null);
        return LoadStageData(file, festival.currentStageId, steps);
    });

    private static StageData? Load(string kind, int number, Func<StageData?> load)
    {
        try
        {
            return load();
        }
        catch (InvalidDataException fault)
        {
            Log.Error($"Error loading {kind} {number} ex:{fault.Message}");
            return null;
        }
    }

    private static StageData? LoadListed(int number)
    {
        (string file, int? steps) = ScriptedStages.Find(number)
            ?? (FindLevel(number)?.fileName ?? throw new InvalidDataException("the level list doesn't have it"), null);
        return LoadStageData(file, number, steps);
    }

    /// <summary>A downloaded file that is no good gives way to the built-in one.</summary>
    /// <param name="steps">In place of the file's own.</param>
    private static StageData LoadStageData(string name, int number, int? steps = null)
    {
        InvalidDataException? first = null;
        foreach (string text in ConfigFiles.Candidates(name))
        {
            try
            {
                StageData stage = StageFile.Read(text, name, number);
                stage.StepLimit = steps ?? stage.StepLimit;
                return stage;
            }
            catch (InvalidDataException fault)
            {
                first ??= fault;
            }
        }

        throw first ?? new InvalidDataException($"there is no file {name}");
    }
}
