using System.Collections.Immutable;
using Game.Board;
using Game.Editor;

namespace Game.App;

/// <summary>What the stage editor's window has chosen, for the next tap on the board and for what is drawn over it.</summary>
public static partial class GlobalVars
{
    /// <summary>The editor is open.</summary>
    public static bool EditStageMode { get; set; }

    public static TEditState EditState { get; set; }

    public static TBlockColor EditingColor { get; set; }

    public static TSpecialBlock EditingSpecial { get; set; }

    public static GridFlag EditingGrid { get; set; } = GridFlag.GenerateCap;

    public static BigGridData? EditingBigGrid { get; set; }

    /// <summary>A tap that writes flags also writes <see cref="EditExtendSpecialBirth"/>.</summary>
    public static bool IsEditingBirth { get; set; }

    public static ImmutableList<TSpecialBlock> EditExtendSpecialBirth { get; set; } = [];

    public static ImmutableList<TDirection> EditDir { get; set; } = [];

    public static Portal EditingPortal { get; set; } = EditBrush.NewLink(flag: 1);

    /// <summary>The first mode line: what a tap does, or what came of the last deed.</summary>
    public static string EditStageModeStr { get; set; } = "";

    /// <summary>The second one: the flags and births that a tap writes, or the tool while the first one tells of something else.</summary>
    public static string EditGridModeStr { get; set; } = "";

    public static bool ShowXYInfo { get; set; }

    public static bool ShowFlagInfo { get; set; }

    public static bool EditStopDroping { get; set; }

    public static EditStageLoadMode StageMode { get; set; }
}
