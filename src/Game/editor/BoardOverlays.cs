/*
 * Draws developer marks over the board in play, cell by cell. The static Draw does nothing without
 * a game, or while the editor, the coordinates and the flag info are all off; otherwise it makes a
 * short-lived instance for this one pass. Its loop picks the text of a cell and, in the editor,
 * hands the cell on for holes, births and portals. Texts and pictures go through Write and Paint,
 * which place them by the view's geometry and set the depth on the shared drawer before they draw.
 */
using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Editor;

/// <summary>What a developer reads on the board: coordinates, the bombs of a fish, births and where portals lead. Drawn anew in each frame.</summary>
internal sealed class BoardOverlays(GameBlockArea view)
{
    private const int FontSize = 20;
    private const int IconSize = 24;
    private const int IconsInARow = 3;
    private const int HoleSize = 64;

    private static UIDrawer Drawer => UIDrawer.Singleton;

    public static void Draw(GameBlockArea? view)
    {
        if (view?.Game is { } game && (GlobalVars.EditStageMode || GlobalVars.ShowXYInfo || GlobalVars.ShowFlagInfo))
        {
            new BoardOverlays(view).Draw(game.Area);
        }
    }

    private void Draw(GameArea area)
    {
        ReadOnlyStage stage = area.PlayingStageData;
        foreach (Position cell in PlayRange.Whole)
        {
            bool isPortal = GlobalVars.EditStageMode && stage.CheckFlag(cell, GridFlag.Portal);
            // A birth cell shows its hp in place of its coordinates: both branches use the id made
            // of x and y, so a cell gets one text at most.
            if (GlobalVars.ShowFlagInfo && stage.CheckFlag(cell, GridFlag.FishBirth))
            {
                Write($"{cell.x}, {cell.y}", cell, 4, $"hp:{area.GetGridData(cell).hp}");
            }
            else if (area.IsUsed(cell) && (GlobalVars.ShowXYInfo || isPortal))
            {
                Write($"{cell.x}, {cell.y}", cell, 4, $"{cell.x}, {cell.y}");
            }

            if (GlobalVars.ShowXYInfo)
            {
                // On a cell without a piece the whole assignment is skipped.
                view.Pieces.At(cell)?.Node.Name = $"({cell})";
            }

            if (GlobalVars.EditStageMode)
            {
                DrawForEditor(stage, cell);
            }
        }
    }

    private void DrawForEditor(ReadOnlyStage stage, Position cell)
    {
        int key = cell.ToInt();
        if (stage.GridData[cell] == GridFlag.None)
        {
            Paint($"Hole{key}", cell, Vector2.Zero, "White", HoleSize)?.Alpha = 0.07f;
            return;
        }

        int n = 0;
        foreach (TSpecialBlock special in FlagBoards.Specials.Where(special => stage.CheckBirth(cell.x, cell.y, special)))
        {
            // A row along the top, then down the left side.
            Vector2 place = (new Vector2(n < IconsInARow ? n : 0, Math.Max(0, n - IconsInARow + 1)) * 21) - new Vector2(22, 26);
            // Steps of 21 from (-22, -26) put icons 0 to 2 at x -22, -1 and 20, icon 3 at (-22,
            // -5) and icon 4 at (-22, 16). Ground and icon share n, so it rises only in the second
            // call.
            Paint($"BirthGround{key}_{n}", cell, place, "RoundBlue", IconSize + 2);
            Paint($"InviPortalStart{key}_{n++}_{special}", cell, place, BoardNames.GetSpecialImgStr(special), IconSize, depth: 1);
        }

        if (stage.PortalFromMap.TryGetValue(key, out Portal? leaving))
        {
            Write($"PortalExit{key}", cell, 26, $"[ffe14a]>{leaving.to}[-]");
        }

        if (stage.PortalToMap.TryGetValue(key, out Portal? arriving))
        {
            // Where births are drawn the text moves up from -20 to -46, as their top row already
            // stands at -26.
            Write($"PortalEntrance{key}", cell, stage.HasBirth(cell.x, cell.y) ? -46 : -20, $"[8ff4ff]{arriving.from}>[-]");
        }
    }

    private void Write(string id, Position cell, int down, string text)
    {
        Drawer.CurDepth = 2;
        Drawer.DrawText(id, (int)view.Geometry.GetXPos(cell.x), (int)view.Geometry.GetYPos(cell.y) + down, text, view.Node, FontSize);
    }

    private Sprite? Paint(string id, Position cell, Vector2 offset, string picture, int size, int depth = 0)
    {
        Drawer.CurDepth = depth;
        return Drawer.DrawSprite(id, (int)(view.Geometry.GetXPos(cell.x) + offset.X), (int)(view.Geometry.GetYPos(cell.y) + offset.Y), picture, size, size, view.Node);
    }
}
