/*
 * Builds the buttons and switches for pieces, holes, links and ropes, and turns the chosen one
 * into the brush for a tap. Choosing a tool clears the flag boards, writes its state and values to
 * GlobalVars and moves the mark; MakeBrush later reads those values back. FlagBoards shares that
 * state and calls back to take the mark away when its own toggles take over.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Editor;

/// <summary>The tools of the first tab, of which one is chosen: it decides what a tap on the board does.</summary>
internal sealed class Palette
{
    private const int TotalColorCount = 6;
    private const int InARow = 11;
    private const float Pitch = 54;
    private const float IconSize = 42;

    private readonly EditorControls _controls;
    private readonly FlagBoards _flags;
    /// <summary>
    /// Null when no tool here is marked, as after a switch goes off or the flag boards take over.
    /// </summary>
    private Node? _chosen;

    public Palette(EditorControls controls)
    {
        _controls = controls;
        _flags = new FlagBoards(controls, chosen: () => Mark(null));
        AddPieces();
        // Hands the word straight to Choose, since reading the toggles would turn an empty word
        // into GenerateCap.
        AddButton("GridNoneBtn", "EditTapHole", () => _flags.Choose(GridFlag.None));
        AddButton("GridNormalBtn", "EditTapPlain", () => _flags.Choose(GridFlag.GenerateCap));
        AddSwitch("EatBlock", TEditState.Eat, () => ModeLine.Name("EditTapEat"));
        AddSwitch("EditPortal", TEditState.EditPortal, () => BeginLink("EditPortal", flag: 1));
        AddSwitch("EditPortalInvisible", TEditState.EditPortal, () => BeginLink("EditPortalInvisible", flag: 0));
        AddSwitch("EditPortalAuto", TEditState.EditPortalTransporter, () => BeginLink("EditBelt", flag: 2));
        AddSwitch("EditDelPortal", TEditState.DelPortal, () => ModeLine.Name("EditTapUnlink"));
        AddSwitch("GridRope", TEditState.EditRope, AskForSides);
        controls.Click("DirCloseBtn", () => controls.ClosePopUp());
        foreach (TDirection side in GameUitil.Around)
        {
            controls.Switch($"EditDir/Dir{(int)side}", on => GlobalVars.EditDir = on ? GlobalVars.EditDir.Add(side) : GlobalVars.EditDir.Remove(side));
        }
    }

    /// <summary>Plain cells are painted.</summary>
    public void Reset()
    {
        _flags.Reset();
        // Marked after the boards are reset, which doesn't touch the mark itself, so a tool chosen
        // before would otherwise still look chosen.
        Mark(_controls["GridNormalBtn"]);
        ModeLine.Name("EditTapPlain");
    }

    /// <exception cref="FormatException">A field that the tap needs is of no use.</exception>
    public EditBrush MakeBrush()
    {
        // Once the transporter tool has made a brush, the flag info stays on here: the value is
        // only ever added to, never cleared.
        GlobalVars.ShowFlagInfo |= GlobalVars.EditState == TEditState.EditPortalTransporter;
        return GlobalVars.EditState == TEditState.EditStageGrid ? _flags.MakeBrush() : new EditBrush(GlobalVars.EditState)
        {
            Color = GlobalVars.EditingColor,
            Special = GlobalVars.EditingSpecial,
            Sides = [.. GlobalVars.EditDir],
            Link = GlobalVars.EditingPortal,
        };
    }

    private static void BeginLink(string name, int flag)
    {
        // Each choice of a link tool starts a new link, which MakeBrush passes on until the next
        // choice.
        GlobalVars.EditingPortal = EditBrush.NewLink(flag);
        ModeLine.Name("EditLinkFirst", Localization.Get(name));
    }

    private void AddPieces()
    {
        TBlockColor[] colors = [.. Enumerable.Range(1, TotalColorCount).Cast<TBlockColor>(), TBlockColor.Nut1, TBlockColor.Nut2];
        IEnumerable<string> names = colors.Select(color => GameUitil.IsPlainColor(color) ? $"ChangeColor{(int)color}" : $"ChangeTo{color}");
        // Repeat has to name the copies first, because AddButton finds its node by that name.
        foreach ((Node tool, TBlockColor color) in EditorControls.Repeat(_controls["ChangeColor1"], names, new Vector2(Pitch, 0)).Zip(colors))
        {
            EditorControls.Dress(tool.Find("Img")!, $"Item{(int)color}", IconSize);
            AddButton(tool.Name, "EditTapColor", () =>
            {
                GlobalVars.EditState = TEditState.ChangeColor;
                GlobalVars.EditingColor = color;
            });
            _controls.Name(tool, $"{color}");
        }

        names = FlagBoards.Specials.Select(special => $"ChangeSpecial{(int)special}");
        // Rows of eleven: an index of 12 stands at 12 % 11 = 1 pitch to the right and 12 / 11 = 1
        // pitch down.
        List<Node> tools = EditorControls.Repeat(_controls["ChangeSpecial0"], names, new Vector2(Pitch, 0), InARow, new Vector2(0, -Pitch));
        foreach ((Node tool, TSpecialBlock special) in tools.Zip(FlagBoards.Specials))
        {
            EditorControls.Dress(tool.Find("Img")!, BoardNames.GetSpecialImgStr(special), IconSize);
            AddButton(tool.Name, "EditTapSpecial", () =>
            {
                GlobalVars.EditState = TEditState.ChangeSpecial;
                GlobalVars.EditingSpecial = special;
                GlobalVars.EditGridModeStr = $"{special}";
            });
            _controls.Name(tool, $"{special}");
        }
    }

    private void AddButton(string name, string line, Action choose) => _controls.Click(name, () =>
    {
        // Clearing comes before choosing, because choose may paint flags or write the mode text,
        // and ClearFlag would wipe both.
        _flags.ClearFlag();
        choose();
        Mark(_controls[name]);
        ModeLine.Name(line);
    });

    /// <summary>Switched off, it leaves no tool in the hand, and the board can be played.</summary>
    private void AddSwitch(string name, TEditState state, Action choose) => _controls.Switch(name, on =>
    {
        _flags.ClearFlag();
        Mark(on ? _controls[name] : null);
        // Set after ClearFlag and Mark, neither of which changes it, and before choose.
        GlobalVars.EditState = on ? state : TEditState.None;
        GlobalVars.EditStageModeStr = "";
        if (on)
        {
            choose();
        }
    });

    private void AskForSides()
    {
        // Sides picked for an earlier rope are dropped, and the toggles follow silently so that
        // their handlers don't edit the list.
        GlobalVars.EditDir = [];
        foreach (TDirection side in GameUitil.Around)
        {
            _controls.Toggle($"EditDir/Dir{(int)side}").SetSilently(false);
        }

        ModeLine.Name("EditTapRope");
        _controls.OpenPopUp("EditDir");
    }

    private void Mark(Node? tool)
    {
        if (_chosen != tool)
        {
            // Silent, because the old switch's own handler would clear the flags and set EditState
            // to None in the middle of the change. Tools without a Toggle lose only their mark.
            _chosen?.Get<Toggle>()?.SetSilently(false);
            _chosen?.Find("Mark")!.Active = false;
        }

        _chosen = tool;
        tool?.Find("Mark")!.Active = true;
    }
}
