/*
 * Connects scripts with the stage editor in both directions: TakeOrder reads the wish to open a
 * stage out of a script, and AddTo puts the editor's state into a dump.
 */
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Editor;

/// <summary>What scripts know of the stage editor.</summary>
internal sealed class EditorFeature : Feature
{
    /// <summary>What a line "edit STAGE" asks for, wherever it stands.</summary>
    public static EditOrder? TakeOrder(Script script)
    {
        // Stays null without an "edit" line; with several, the last one read wins.
        EditOrder? order = null;
        script.RunAhead("edit", line =>
        {
            try
            {
                order = EditOrder.Read(line.Rest);
            }
            catch (FormatException fault)
            {
                throw new ScriptException(fault.Message);
            }
        });
        return order;
    }

    /// <summary>
    /// Snapshots are asked of the instance that may exist, not of StageEditing.Instance, which
    /// would create one just to be counted; without one the count is 0.
    /// </summary>
    public override void AddTo(Dump dump) => dump.Add("editor", () => new JsonObject
    {
        ["open"] = GlobalVars.EditStageMode,
        ["mode"] = $"{GlobalVars.EditState}",
        ["line"] = GlobalVars.EditStageModeStr,
        ["gridLine"] = GlobalVars.EditGridModeStr,
        ["snapshots"] = Only<StageEditing>.Instance?.Snapshots ?? 0,
        ["showXY"] = GlobalVars.ShowXYInfo,
        ["showFlags"] = GlobalVars.ShowFlagInfo,
        ["stopDropping"] = GlobalVars.EditStopDroping,
        ["variant"] = $"{GlobalVars.StageMode}",
    });
}
