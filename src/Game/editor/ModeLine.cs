using Game.App;
using Game.Board;

namespace Game.Editor;

/// <summary>
/// The lines over the board. The first says what a tap does, why something was refused, or what came of a save; the
/// second holds the details of the tool.
/// </summary>
internal static class ModeLine
{
    /// <summary>A tool is taken: this is what a tap does now.</summary>
    public static void Name(string key, params object[] values) => GlobalVars.EditStageModeStr = Write(key, values);

    /// <summary>The tool stays in the hand, so one without details gives way to the second line.</summary>
    public static void Say(string key, params object[] values)
    {
        if (GlobalVars.EditState != TEditState.None && GlobalVars.EditGridModeStr.Length == 0)
        {
            GlobalVars.EditGridModeStr = GlobalVars.EditStageModeStr;
        }

        GlobalVars.EditStageModeStr = Write(key, values);
    }

    /// <summary>A tap that simply did its work leaves the lines as they are.</summary>
    public static void Say(EditOutcome outcome)
    {
        string link = GlobalVars.EditState == TEditState.EditPortalTransporter ? "EditBelt" : "EditPortal";
        switch (outcome)
        {
            case EditOutcome.LinkBegun or EditOutcome.LinkTaken or EditOutcome.LinkFailed or EditOutcome.Linked:
                Name($"Edit{outcome}", Localization.Get(link));
                GlobalVars.EditGridModeStr = "";
                break;
            case not EditOutcome.Done:
                Say($"Edit{outcome}");
                break;
        }
    }

    private static string Write(string key, object[] values) => values.Length == 0 ? Localization.Get(key) : Localization.Get(key, values);
}
