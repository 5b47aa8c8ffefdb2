using System.Collections.Immutable;
using Game.Board;
using Game.Editor;

namespace Game.App;

/// <summary>What the stage editor's window has chosen, for the next tap on the board and for what is drawn over it.</summary>
public static class EditorGlobals
{
    private static Choices Chosen => Only<Choices>.GetOrCreate(static () => new Choices());

    extension(GlobalVars)
    {
        /// <summary>The editor is open.</summary>
        public static bool EditStageMode { get => Chosen.EditStageMode; set => Chosen.EditStageMode = value; }

        public static TEditState EditState { get => Chosen.EditState; set => Chosen.EditState = value; }

        public static TBlockColor EditingColor { get => Chosen.EditingColor; set => Chosen.EditingColor = value; }

        public static TSpecialBlock EditingSpecial { get => Chosen.EditingSpecial; set => Chosen.EditingSpecial = value; }

        public static GridFlag EditingGrid { get => Chosen.EditingGrid; set => Chosen.EditingGrid = value; }

        public static BigGridData? EditingBigGrid { get => Chosen.EditingBigGrid; set => Chosen.EditingBigGrid = value; }

        /// <summary>A tap that writes flags also writes what <c>EditExtendSpecialBirth</c> says.</summary>
        public static bool IsEditingBirth { get => Chosen.IsEditingBirth; set => Chosen.IsEditingBirth = value; }

        public static ImmutableList<TSpecialBlock> EditExtendSpecialBirth { get => Chosen.EditExtendSpecialBirth; set => Chosen.EditExtendSpecialBirth = value; }

        public static ImmutableList<TDirection> EditDir { get => Chosen.EditDir; set => Chosen.EditDir = value; }

        public static Portal EditingPortal { get => Chosen.EditingPortal; set => Chosen.EditingPortal = value; }

        /// <summary>The first mode line: what a tap does, or what came of the last deed.</summary>
        public static string EditStageModeStr { get => Chosen.EditStageModeStr; set => Chosen.EditStageModeStr = value; }

        /// <summary>The second one: the flags and births that a tap writes, or the tool while the first one tells of something else.</summary>
        public static string EditGridModeStr { get => Chosen.EditGridModeStr; set => Chosen.EditGridModeStr = value; }

        public static bool ShowXYInfo { get => Chosen.ShowXYInfo; set => Chosen.ShowXYInfo = value; }

        public static bool ShowFlagInfo { get => Chosen.ShowFlagInfo; set => Chosen.ShowFlagInfo = value; }

        public static bool EditStopDroping { get => Chosen.EditStopDroping; set => Chosen.EditStopDroping = value; }

        public static EditStageLoadMode StageMode { get => Chosen.StageMode; set => Chosen.StageMode = value; }
    }

    private sealed class Choices
    {
        public bool EditStageMode { get; set; }

        public TEditState EditState { get; set; }

        public TBlockColor EditingColor { get; set; }

        public TSpecialBlock EditingSpecial { get; set; }

        public GridFlag EditingGrid { get; set; } = GridFlag.GenerateCap;

        public BigGridData? EditingBigGrid { get; set; }

        public bool IsEditingBirth { get; set; }

        public ImmutableList<TSpecialBlock> EditExtendSpecialBirth { get; set; } = [];

        public ImmutableList<TDirection> EditDir { get; set; } = [];

        public Portal EditingPortal { get; set; } = EditBrush.NewLink(flag: 1);

        public string EditStageModeStr { get; set; } = "";

        public string EditGridModeStr { get; set; } = "";

        public bool ShowXYInfo { get; set; }

        public bool ShowFlagInfo { get; set; }

        public bool EditStopDroping { get; set; }

        public EditStageLoadMode StageMode { get; set; }
    }
}
