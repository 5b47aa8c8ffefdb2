using Game.App;
using Game.Board;

namespace Game.Editor;

/// <summary>The line over the board that says what a tap does, why something was refused, and what came of a save.</summary>
internal static class ModeLine
{
    public static void Say(string key, params object[] values) =>
        GlobalVars.EditStageModeStr = values.Length == 0 ? Localization.Get(key) : Localization.Get(key, values);

    /// <summary>A tap that simply did its work leaves the line as it is.</summary>
    public static void Say(EditOutcome outcome)
    {
        string link = GlobalVars.EditState == TEditState.EditPortalTransporter ? "EditBelt" : "EditPortal";
        switch (outcome)
        {
            case EditOutcome.LinkBegun or EditOutcome.LinkTaken or EditOutcome.LinkFailed or EditOutcome.Linked:
                Say($"Edit{outcome}", Localization.Get(link));
                break;
            case not EditOutcome.Done:
                Say($"Edit{outcome}");
                break;
        }
    }
}
