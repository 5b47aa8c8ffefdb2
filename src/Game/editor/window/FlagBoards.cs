/*
 * Turns the toggles for cell flags, births and big blocks into one word of GridFlag bits, kept in
 * GlobalVars, from which MakeBrush makes what a tap applies. A changed flag toggle goes through
 * OnFlagChanged, which settles what excludes what, then through TakeOver, Choose and Paint. Paint
 * sets the toggles from the word silently, so that their handlers don't run again. Births go
 * through PaintBirths instead, because Choose empties them.
 */
using System.Collections.Immutable;
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.Editor;

/// <summary>The three boards whose toggles add up to what a tap makes of a cell: its births, what lies flat on it, and what stands in the way.</summary>
internal sealed class FlagBoards
{
    /// <summary>
    /// Runs from 0 up to, but not including, Max, so that an entry's index equals its number. Nodes
    /// made from this list are paired with it by position.
    /// </summary>
    public static readonly IReadOnlyList<TSpecialBlock> Specials = [.. Enumerable.Range(0, (int)TSpecialBlock.Max).Cast<TSpecialBlock>()];

    /// <summary>
    /// The two replace each other: where OnFlagChanged sets one, it first strips both.
    /// </summary>
    private const GridFlag Caps = GridFlag.GenerateCap | GridFlag.NotGenerateCap;
    private static readonly GridFlag Blockers = CellLayers.Fillers | CellLayers.Covers;

    private static readonly (string Tab, string Board)[] Boards =
        [("EditFlag", "FlagBoard"), ("EditLayerGrid", "GridLayerBoard"), ("EditPowerdown", "PowerdownBoard")];

    private readonly EditorControls _controls;
    private readonly Action _chosen;
    private readonly Dictionary<GridFlag, Toggle> _flags = [];
    private readonly List<Toggle> _births = [];
    private readonly Dictionary<BigGridData, Toggle> _bigGrids = [];

    /// <param name="chosen">Tells that these boards have taken over from whatever tool was in the hand.</param>
    public FlagBoards(EditorControls controls, Action chosen)
    {
        _controls = controls;
        _chosen = chosen;
        foreach (GridFlag flag in CellLayers.All.Select(layer => layer.Flag).Concat([GridFlag.GenerateCap, GridFlag.NotGenerateCap]).Order())
        {
            // A flag without a tile here gets no toggle, so the toggles can't add it to a word.
            if (controls["Tab1Board"].Find<Toggle>(TileOf(flag)) is { } toggle)
            {
                _flags[flag] = toggle;
                controls.Name(toggle.Node, $"{flag}");
                toggle.OnChange = _ => OnFlagChanged(flag, toggle.Value);
            }
        }

        AddBirths();
        AddBigGrids();
        foreach ((string tab, string board) in Boards)
        {
            controls.Click(tab, () =>
            {
                // The board is switched first, because ShowBoard leaves the "InUse" marks alone
                // and TakeOver redoes them by way of Paint. Passing Word keeps the flags that are
                // on.
                ShowBoard(board);
                TakeOver(Word);
            });
        }

        controls.Click("ClearFlagBtn", () =>
        {
            _chosen();
            Reset();
        });
    }

    /// <summary>What a tap would write now; after another tool, a plain cell.</summary>
    private GridFlag Word => GlobalVars.EditState == TEditState.EditStageGrid ? GetGridFlagsFromCheckBoxes() : GridFlag.GenerateCap;

    /// <summary>
    /// Numbers the tile by the flag's highest bit, counted from 1: a flag of value 8 has Log2 3 and
    /// gives "GridFlag4".
    /// </summary>
    public static string TileOf(GridFlag flag) => $"GridFlag{BitOperations.Log2((ulong)flag) + 1}";

    public void Reset()
    {
        ShowBoard(Boards[0].Board);
        Choose(GridFlag.GenerateCap);
    }

    /// <summary>Another tool is taken: no toggle stays on.</summary>
    public void ClearFlag()
    {
        // EditState stays as it is, so the caller has to set the new tool's state after this call.
        // Run later, it would wipe what that tool had painted.
        ClearBirths();
        RefreshStageGridFlagCheckBoxes(GridFlag.None);
        GlobalVars.EditGridModeStr = "";
    }

    /// <summary>Taps write these flags, and leave the births alone.</summary>
    public void Choose(GridFlag word)
    {
        ClearBirths();
        Paint(word);
    }

    /// <exception cref="FormatException">A field that these flags need is of no use.</exception>
    public EditBrush MakeBrush()
    {
        // Reads the stored word, since the toggles can't express a hole: with none on they yield
        // GenerateCap. A number field is read only if its flag is in the word, so bad text in
        // another one doesn't stop the tap.
        GridFlag flags = GlobalVars.EditingGrid;
        return new EditBrush(TEditState.EditStageGrid)
        {
            Flags = flags,
            Births = GlobalVars.IsEditingBirth ? GlobalVars.EditExtendSpecialBirth : null,
            BigGrid = GlobalVars.EditingBigGrid,
            BoxHits = flags.HasFlag(GridFlag.TreasureBox) ? _controls.Count("TreasureBoxCount") : 0,
            FishBombs = flags.HasFlag(GridFlag.FishBirth) ? _controls.Count("FishCount") : 0,
            Door = flags.HasFlag(GridFlag.RoundDoor)
                ? (_controls.Toggle("DoorState").Value, _controls.Count("OpenRound"), _controls.Count("CloseRound"), _controls.Count("CurrentRound"))
                : default,
        };
    }

    /// <summary>With no toggle on, a cell is a plain one: holes have a button of their own.</summary>
    private GridFlag GetGridFlagsFromCheckBoxes()
    {
        GridFlag word = _flags.Where(flag => flag.Value.Value).Aggregate(GridFlag.None, (sum, flag) => sum | flag.Key);
        return word == GridFlag.None ? GridFlag.GenerateCap : word;
    }

    private void AddBirths()
    {
        // Fills columns of three, downwards: index 4 stands at 4 % 3 = 1 step down and 4 / 3 = 1
        // column across, an offset of (80, -52).
        List<Node> nodes = EditorControls.Repeat(
            _controls["BirthTrans"], Specials.Select(special => special == 0 ? "BirthTrans" : $"BirthTrans{(int)special}"), new Vector2(0, -52), 3, new Vector2(80, 0));
        foreach ((Node node, TSpecialBlock special) in nodes.Zip(Specials))
        {
            EditorControls.Dress(node.Find("Img")!, BoardNames.GetSpecialImgStr(special), 38);
            _controls.Name(node, $"{special}");
            _births.Add(node.Get<Toggle>()!);
            _births[^1].OnChange = toggle =>
            {
                _controls.Toggle("CancelGen").SetSilently(false);
                PaintBirths(toggle.Value ? GlobalVars.EditExtendSpecialBirth.Add(special) : GlobalVars.EditExtendSpecialBirth.Remove(special), GetGridFlagsFromCheckBoxes());
            };
        }

        _controls.Switch("CancelGen", on =>
        {
            // TakeOver also switches CancelGen off, through ClearBirths, so the toggle gets its
            // value back on the next line.
            TakeOver(GridFlag.GenerateCap);
            _controls.Toggle("CancelGen").SetSilently(on);
            if (on)
            {
                // An empty list still counts as editing births: the brush then carries an empty
                // list, not the null of a plain flag brush.
                PaintBirths([], GridFlag.NotGenerateCap);
            }
        });
    }

    private void AddBigGrids()
    {
        BigGridData[] kinds = [.. CapsConfig.Instance.BoardSettings.BigGrids.Values.OrderBy(kind => kind.ID)];
        foreach ((Node node, BigGridData kind) in EditorControls.Repeat(_controls["BigGrid0"], kinds.Select(kind => $"BigGrid{kind.ID}"), new Vector2(54, 0)).Zip(kinds))
        {
            EditorControls.Dress(node.Find("Img")!, node.Name, 42);
            _controls.Name(node, $"block {kind.ID}");
            _bigGrids[kind] = node.Get<Toggle>()!;
            _bigGrids[kind].OnChange = toggle =>
            {
                // The kind is stored before the word is painted, because the refresh keeps a
                // stored kind and would otherwise fall back to the first.
                GlobalVars.EditingBigGrid = toggle.Value ? kind : null;
                _flags[GridFlag.BigBlock].SetSilently(toggle.Value);
                OnFlagChanged(GridFlag.BigBlock, toggle.Value);
            };
        }
    }

    /// <summary>What can't lie in one cell with the flag goes off.</summary>
    private void OnFlagChanged(GridFlag flag, bool on)
    {
        // The toggle has already changed when this runs, so its flag is taken out here and put
        // back only by the cases for on.
        GridFlag word = Word & ~flag;
        // The first case that fits wins. With GenerateCap and a cover on, switching a filler on
        // strips both and leaves the filler with NotGenerateCap; switching that filler off again
        // leaves GenerateCap. Covers may be combined with each other, but a new jelly replaces the
        // old one.
        TakeOver((flag, on) switch
        {
            (_, false) when (flag & (CellLayers.Fillers | Caps)) != 0 => (word & ~(Caps | Blockers)) | (flag == GridFlag.GenerateCap ? GridFlag.NotGenerateCap : GridFlag.GenerateCap),
            (_, false) => word,
            _ when (flag & (CellLayers.Fillers | GridFlag.NotGenerateCap)) != 0 => (word & ~(Caps | Blockers)) | flag | GridFlag.NotGenerateCap,
            _ when (flag & (CellLayers.Covers | GridFlag.GenerateCap)) != 0 => (word & ~(Caps | CellLayers.Fillers)) | flag | GridFlag.GenerateCap,
            _ when (flag & GridFlag.AnyJelly) != 0 => (word & ~GridFlag.AnyJelly) | flag,
            _ => word | flag,
        });
    }

    private void TakeOver(GridFlag word)
    {
        _chosen();
        Choose(word);
        ModeLine.Name("EditTapCell");
    }

    private void PaintBirths(ImmutableList<TSpecialBlock> births, GridFlag word)
    {
        _chosen();
        Paint(word);
        GlobalVars.IsEditingBirth = true;
        GlobalVars.EditExtendSpecialBirth = births;
        ModeLine.Name("EditTapCell");
        if (births.Count > 0)
        {
            // Appended last, because Paint writes this text anew.
            GlobalVars.EditGridModeStr += $", birth {string.Join(' ', births)}";
        }
    }

    private void Paint(GridFlag word)
    {
        RefreshStageGridFlagCheckBoxes(word);
        GlobalVars.EditState = TEditState.EditStageGrid;
        GlobalVars.EditingGrid = word;
        GlobalVars.EditGridModeStr = word == GridFlag.None ? "" : Localization.Get("EditTapFlags", string.Join(", ", _flags.Keys.Where(flag => word.HasFlag(flag))));
    }

    private void RefreshStageGridFlagCheckBoxes(GridFlag word)
    {
        foreach ((GridFlag flag, Toggle toggle) in _flags)
        {
            toggle.SetSilently(word.HasFlag(flag));
        }

        // Keeps the picked kind while BigBlock stays in the word, takes the first kind if none was
        // picked, and forgets it once the flag is gone.
        GlobalVars.EditingBigGrid = word.HasFlag(GridFlag.BigBlock) ? GlobalVars.EditingBigGrid ?? _bigGrids.Keys.FirstOrDefault() : null;
        foreach ((BigGridData kind, Toggle toggle) in _bigGrids)
        {
            toggle.SetSilently(kind == GlobalVars.EditingBigGrid);
        }

        MarkTabsInUse();
    }

    /// <summary>The tiles add up, and one on a board out of sight still counts.</summary>
    private void MarkTabsInUse()
    {
        IEnumerable<Toggle> tiles = [.. _flags.Values, .. _births, .. _bigGrids.Values];
        // Only the direct parent is compared with the boards, so a tile must be an immediate child
        // of its board to mark the tab.
        HashSet<Node> used = [.. tiles.Where(tile => tile.Value).Select(tile => tile.Node.Parent!)];
        foreach ((string tab, string board) in Boards)
        {
            _controls[tab].Find("InUse")!.Active = !_controls[board].Active && used.Contains(_controls[board]);
        }
    }

    private void ClearBirths()
    {
        GlobalVars.IsEditingBirth = false;
        GlobalVars.EditExtendSpecialBirth = [];
        _births.ForEach(toggle => toggle.SetSilently(false));
        _controls.Toggle("CancelGen").SetSilently(false);
    }

    private void ShowBoard(string shown)
    {
        foreach ((string tab, string board) in Boards)
        {
            _controls[board].Active = _controls[tab].Find("Mark")!.Active = board == shown;
        }
    }
}
