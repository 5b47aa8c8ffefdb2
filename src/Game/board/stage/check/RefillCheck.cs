/*
 * Works out which open cells new pieces can reach, and whether a portal feeds itself. FindReached
 * spreads from the birth cells along falls, slides, portals and belts, and Check reports the open
 * cells left over. Only layers in CellLayers.Lasting close a cell, so the result is what can be
 * reached in the long run, not at the start. The nut check uses Cells and IsOpen too, so both
 * share one notion of an open cell.
 */
namespace Game.Board;

/// <summary>Follows new pieces from their births as far as they can ever come.</summary>
internal static class RefillCheck
{
    private static readonly TDirection[] Ways = [TDirection.EDir_Down, TDirection.EDir_LeftDown, TDirection.EDir_DownRight];

    public static IEnumerable<string> Check(StageData stage)
    {
        HashSet<Position> reached = FindReached(stage);
        Position[] dry = [.. Cells(stage).Where(cell => !reached.Contains(cell))];
        // If nothing is reached, every open cell is dry, so one sentence stands in for the whole
        // list.
        if (reached.Count == 0)
        {
            yield return "Nothing is ever born.";
        }
        else if (dry.Length > 0)
        {
            yield return $"No new piece ever comes to {string.Join(' ', dry)}.";
        }

        if (stage.PortalToMap.Values.Any(portal => GoesRound(stage, portal)))
        {
            yield return "A portal leads back to itself, so gaps never close.";
        }
    }

    public static IEnumerable<Position> Cells(StageData stage)
    {
        foreach (Position cell in PlayRange.Of(stage))
        {
            if (IsOpen(stage, cell))
            {
                yield return cell;
            }
        }
    }

    /// <summary>
    /// The test for the board comes first because callers pass neighbours that may lie beyond its
    /// edge.
    /// </summary>
    public static bool IsOpen(StageData stage, Position cell) =>
        GameArea.CheckPosAvailable(cell) && stage.GridData[cell] != GridFlag.None && !stage.CheckFlag(cell, CellLayers.Lasting);

    private static HashSet<Position> FindReached(StageData stage)
    {
        HashSet<Position> reached = [];
        var next = new Queue<Position>(Cells(stage).Where(cell => stage.HasBirth(cell.x, cell.y)));
        while (next.TryDequeue(out Position cell))
        {
            // Neighbours are queued untested and sorted out here. Add returns false for a cell
            // already reached, so each is expanded once and rings of portals or belts come to an
            // end.
            if (!IsOpen(stage, cell) || !reached.Add(cell))
            {
                continue;
            }

            foreach (TDirection way in Ways)
            {
                // Ropes stop only the straight fall, and are looked for on the upper side of the
                // cell below. The slanting ways ignore them.
                if (way != TDirection.EDir_Down || !stage.HasRopes(cell.GoTo(way), TDirection.EDir_Up))
                {
                    next.Enqueue(cell.GoTo(way));
                }
            }

            foreach (OrderedDictionary<int, Portal> links in new[] { stage.PortalFromMap, stage.TransporterFromMap })
            {
                if (links.TryGetValue(cell.ToInt(), out Portal? link))
                {
                    next.Enqueue(link.to);
                }
            }
        }

        return reached;
    }

    /// <summary>Whether what leaves the portal falls into it again, on a way that no birth can fill up.</summary>
    private static bool GoesRound(StageData stage, Portal start)
    {
        Portal? portal = start;
        // The bound ends a walk caught in a ring that doesn't include the start, which it would
        // never meet again. With 3 portals it makes at most 4 rounds.
        for (int i = 0; i <= stage.PortalToMap.Count && portal is not null; i++)
        {
            Position cell = portal.to;
            // Goes straight down from the exit until it meets the next entrance, a closed cell or
            // the edge of the board.
            while (IsOpen(stage, cell) && !stage.PortalFromMap.ContainsKey(cell.ToInt()))
            {
                if (stage.HasBirth(cell.x, cell.y))
                {
                    return false;
                }

                cell = cell.GoTo(TDirection.EDir_Down);
            }

            // The fall ended either at a cell that isn't open, where the way stops, or at an
            // entrance, so the lookup finds its key.
            portal = IsOpen(stage, cell) ? stage.PortalFromMap[cell.ToInt()] : null;
            if (portal == start)
            {
                return true;
            }
        }

        return false;
    }
}
