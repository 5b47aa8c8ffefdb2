/*
 * Keeps portals and belts in two pairs of maps, one keyed by the start and one by the end of a
 * link. The first tap only tests the start; the second, with the start in the link, writes both
 * maps. Removal empties both in step, and the portal flags of the cells are then derived anew from
 * the maps.
 */
namespace Game.Board;

/// <summary>Places portals and the steps of belts in two taps, and takes them away.</summary>
internal sealed class LinkEdits(GameArea area) : BoardRule(area)
{
    public const GridFlag PortalFlags = GridFlag.Portal | GridFlag.PortalStart | GridFlag.PortalEnd;

    public EditOutcome Link(Position cell, Portal link)
    {
        // The flag alone tells a belt from a portal.
        bool isBelt = link.flag >= Transporters.FirstBeltFlag;
        OrderedDictionary<int, Portal> byFrom = isBelt ? Playing.TransporterFromMap : Playing.PortalFromMap;
        OrderedDictionary<int, Portal> byTo = isBelt ? Playing.TransporterToMap : Playing.PortalToMap;
        if (!Area.IsUsed(cell))
        {
            return EditOutcome.NoRoom;
        }

        // First tap: nothing is written. Only a link that starts here is in the way, so a cell
        // that ends one link can start the next, as in A to B, then B to C.
        if (!link.from.IsAvailable())
        {
            return byFrom.ContainsKey(cell.ToInt()) ? EditOutcome.LinkTaken : EditOutcome.LinkBegun;
        }

        // An undo between the two taps may have taken the start away, or brought another link back.
        if (cell == link.from || byTo.ContainsKey(cell.ToInt()) || byFrom.ContainsKey(link.from.ToInt()) || !Area.IsUsed(link.from))
        {
            return EditOutcome.LinkFailed;
        }

        // Both maps hold the same link, so whoever removes it from one must remove it from the
        // other.
        byTo[cell.ToInt()] = byFrom[link.from.ToInt()] = link with { to = cell };
        MarkPortals();
        return EditOutcome.Linked;
    }

    /// <summary>Takes away all that begins or ends in the cell.</summary>
    public EditOutcome DelPortal(Position cell) => Remove(link => link.from == cell || link.to == cell);

    public EditOutcome Clear() => Remove(static _ => true);

    private static void Remove(OrderedDictionary<int, Portal> byFrom, OrderedDictionary<int, Portal> byTo, Func<Portal, bool> goes)
    {
        // The list is made first because the loop removes from the map it is drawn from.
        foreach (Portal link in byFrom.Values.Where(goes).ToList())
        {
            byFrom.Remove(link.from.ToInt());
            byTo.Remove(link.to.ToInt());
        }
    }

    private EditOutcome Remove(Func<Portal, bool> goes)
    {
        Remove(Playing.TransporterFromMap, Playing.TransporterToMap, goes);
        Remove(Playing.PortalFromMap, Playing.PortalToMap, goes);
        MarkPortals();
        return EditOutcome.Done;
    }

    private void MarkPortals()
    {
        // Clearing the whole board first drops the marks of links that are gone.
        foreach (Position cell in PlayRange.Whole)
        {
            Playing.ClearFlag(cell, PortalFlags);
        }

        CellWords.AddPortalFlags(Playing);
    }
}
