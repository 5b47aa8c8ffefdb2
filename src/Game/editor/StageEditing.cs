using Foundation;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.Editor;

/// <summary>The editor's work on the stage in play: taps, undo, restarts and the save. What it does to a board stands in <see cref="BoardEditor"/>.</summary>
public sealed class StageEditing
{
    private readonly EditHistory _history = new();
    private readonly StageOrigin _origin = new();

    /// <summary>The stage after the last edit, to which the end of a trial leads back.</summary>
    private StageData? _edited;
    private bool _isTrial;

    public static StageEditing Instance => Only<StageEditing>.GetOrCreate(static () => new StageEditing());

    /// <summary>The game was started for the editor alone: its stages book nothing, and end in the editor.</summary>
    public static bool IsTrial => Only<StageEditing>.Instance is { _isTrial: true };

    public int Snapshots => _history.Count;

    /// <summary>The stage as the board stands now, with its own steps and goals.</summary>
    internal static StageData Standing => StageSnapshot.Whole(Game.Area);

    internal static BoardEditor Board => new(Game);

    private static BoardGame Game => StageTry.Current!.Game;

    /// <summary>An error in a frame takes back one edit, if the editor is open.</summary>
    public static void Recover(Exception fault)
    {
        Log.Error("An edited stage failed", fault);
        Log.Error("报错自动 Ctrl Z");
        Instance.CtrlZ();
    }

    /// <summary>A trial begins, or has ended: the editor opens on the stage as it stood after the last edit.</summary>
    public void ReturnToEditor()
    {
        GlobalVars.EditStageMode = true;
        Restart(_edited!);
        UIStageEditor.Open();
    }

    public void CtrlZ()
    {
        if (_history.Pop(GlobalVars.CurStageData?.fileName) is { } snapshot)
        {
            Restart(snapshot, StageTry.Current?.Game.Seed);
            return;
        }

        Log.Error("检测不到快照!");
        ModeLine.Say("EditNoSnapshot");
    }

    internal void BeginTrial(EditOrder order)
    {
        _isTrial = true;
        _origin.Named = order.Document;
        _edited = order.Stage;
        GlobalVars.CurStageData = order.Stage;
        GlobalVars.CurStageNum = order.Stage.LoadedStageNum;
    }

    /// <param name="continues">Belongs to the same step as the edit before, and is undone with it.</param>
    /// <returns>False for a tap that was refused.</returns>
    internal bool Tap(Position cell, EditBrush brush, bool continues = false)
    {
        StageData before = Standing;
        try
        {
            EditOutcome outcome = Board.Tap(cell, brush);
            ModeLine.Say(outcome);
            if (outcome >= EditOutcome.Busy)
            {
                return false;
            }

            if (!continues)
            {
                _history.Push(before);
            }

            GlobalVars.EditingPortal = outcome == EditOutcome.LinkBegun ? brush.Link with { from = cell } : EditBrush.NewLink(brush.Link.flag);
            if (brush.State != TEditState.Eat)
            {
                ShowAnew();
            }

            return true;
        }
        catch (Exception fault)
        {
            Log.Error("An edit failed", fault);
            Restart(before);
            return false;
        }
    }

    internal void ClearLinks()
    {
        if (IsReady())
        {
            Board.ClearLinks();
            ShowAnew();
        }
    }

    internal void ChangeRule(Action<StageData> change)
    {
        Board.ChangeRule(change);
        _history.ChangeAll(Game.Area.Stage.fileName, change);
        if (_edited is not null)
        {
            change(_edited);
        }
    }

    /// <summary>Whether the board can be taken for a stage now. If not, the mode line says so.</summary>
    internal static bool IsReady()
    {
        ModeLine.Say(Board.IsReady ? EditOutcome.Done : EditOutcome.Busy);
        return Board.IsReady;
    }

    /// <summary>Colours and rules can leave no board to begin with.</summary>
    internal static void WarnOfOpening()
    {
        if (Board.OpensWithoutMove)
        {
            ModeLine.Say("EditNoOpening");
        }
    }

    /// <param name="seed">Without one it is the stage's own, or else the one in force.</param>
    internal void Restart(StageData stage, int? seed = null)
    {
        GameLogic.Singleton.Replay(stage, seed ?? (stage.Seed != 0 ? stage.Seed : StageTry.Current?.Game.Seed ?? 0));
        Board.Hold();
        _edited = Standing;
        WarnOfOpening();
    }

    /// <summary>Drops all that isn't saved. False when the file can't be read, which the mode line says.</summary>
    internal bool RestartFromFile()
    {
        try
        {
            GlobalVars.CurStageData = _origin.Reload(Game.Area.Stage);
            Restart(GlobalVars.CurStageData);
            return true;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            ModeLine.Say("EditNotLoaded", fault.Message);
            return false;
        }
    }

    /// <summary>Writes the stage over its own file and plays that; or the next one, if one is given. False when nothing was written.</summary>
    internal bool Save(StageData whole, StageData? next)
    {
        try
        {
            StageDocument document = _origin.FindWritable(whole.fileName!) ?? throw new IOException(Localization.Get("EditReadOnly"));
            document.SaveStageData(StageSnapshot.ForFile(whole));
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Warning("The stage was not saved", ("file", whole.fileName), ("reason", fault.Message));
            ModeLine.Say("EditNotSaved", fault.Message);
            return false;
        }

        Log.Info($"Level {whole.LoadedStageNum} Saved");
        ModeLine.Say("EditSaved", whole.fileName!);
        if (next is null)
        {
            return RestartFromFile();
        }

        // A file named on the command line can be called like a stage of the game.
        _history.Clear();
        _origin.Named = null;
        GlobalVars.CurStageData = next;
        GlobalVars.CurStageNum = next.LoadedStageNum;
        if (GlobalVars.IsInRiddles)
        {
            // A number names a stage of the map, whose end mustn't be booked for the riddle.
            GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        }

        Restart(next);
        return true;
    }

    private void ShowAnew()
    {
        StageTry.Current!.View.Show(Game);
        _edited = Standing;
    }
}
