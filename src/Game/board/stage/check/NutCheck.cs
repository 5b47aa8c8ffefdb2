namespace Game.Board;

/// <summary>Follows nuts from where they come in, for exits that they miss and places that they never leave.</summary>
internal static class NutCheck
{
    public static IEnumerable<string> Check(StageData stage)
    {
        if (!stage.IsNutStage() || stage.Count(GridFlag.FruitExit) == 0)
        {
            yield break;
        }

        foreach (Position exit in RefillCheck.Cells(stage).Where(cell => IsExit(stage, cell) && IsPassed(stage, cell)))
        {
            yield return $"Nuts fall past the exit at {exit}.";
        }

        Position[] births = [.. RefillCheck.Cells(stage).Where(cell => BringsNuts(stage, cell))];
        Position[] stuck =
        [
            .. Reach(births, cell => IsExit(stage, cell) ? [] : Drifts(stage, cell))
                .Where(cell => !Reach([cell], from => Drifts(stage, from).Concat(Swaps(stage, from))).Any(end => IsExit(stage, end))),
        ];
        if (stuck.Length > 0)
        {
            yield return $"A nut is stuck for good at {string.Join(' ', stuck)}.";
        }

        Position[] corners =
        [
            .. Reach(births, cell => IsExit(stage, cell) ? [] : Drifts(stage, cell).Concat(Swaps(stage, cell)))
                .Where(cell => IsCorner(stage, cell)),
        ];
        if (corners.Length > 0)
        {
            yield return $"A nut beside the exits hardly gets away from {string.Join(' ', corners)}.";
        }
    }

    private static bool IsExit(StageData stage, Position cell) => stage.CheckFlag(cell, GridFlag.FruitExit);

    /// <summary>Whether nothing but swaps takes a nut along the floor into an exit. Few pieces allow one.</summary>
    private static bool IsCorner(StageData stage, Position cell) =>
        !IsExit(stage, cell) && Reach([cell], from => Drifts(stage, from).Any() ? [] : Swaps(stage, from)).Any(end => IsExit(stage, end));

    /// <summary>A nut leaves only where it comes to rest, as it does wherever a belt puts it.</summary>
    private static bool IsPassed(StageData stage, Position exit) =>
        !stage.TransporterToMap.ContainsKey(exit.ToInt()) && Falls(stage, exit).Any(below => !IsExit(stage, below));

    private static bool BringsNuts(StageData stage, Position cell) =>
        stage.SpecialBlock.GetValueOrDefault(cell.ToInt()) == TSpecialBlock.Nut || stage.ExtendBirths[cell.ToInt()] is { } born && born.Contains(TSpecialBlock.Nut);

    private static HashSet<Position> Reach(IEnumerable<Position> starts, Func<Position, IEnumerable<Position>> ways)
    {
        HashSet<Position> reached = [];
        var next = new Queue<Position>(starts);
        while (next.TryDequeue(out Position cell))
        {
            if (reached.Add(cell))
            {
                ways(cell).ToList().ForEach(next.Enqueue);
            }
        }

        return reached;
    }

    /// <summary>Where a piece goes without being swapped. It slides only into what nothing fills from above.</summary>
    private static IEnumerable<Position> Drifts(StageData stage, Position cell) =>
    [
        .. Falls(stage, cell),
        .. Link(stage.TransporterFromMap, cell),
        .. new[] { cell.GoTo(TDirection.EDir_LeftDown), cell.GoTo(TDirection.EDir_DownRight) }.Where(to => RefillCheck.IsOpen(stage, to) && !IsFedFromAbove(stage, to)),
    ];

    private static bool IsFedFromAbove(StageData stage, Position cell) =>
        stage.HasBirth(cell.x, cell.y) || stage.PortalToMap.ContainsKey(cell.ToInt()) || Step(stage, cell, TDirection.EDir_Up).Any();

    private static IEnumerable<Position> Falls(StageData stage, Position cell) => Step(stage, cell, TDirection.EDir_Down).Concat(Link(stage.PortalFromMap, cell));

    /// <summary>Upwards is left out: the piece that takes its place could only match in a row, along which the nut can go as well.</summary>
    private static IEnumerable<Position> Swaps(StageData stage, Position cell) => Step(stage, cell, TDirection.EDir_Left).Concat(Step(stage, cell, TDirection.EDir_Right));

    private static IEnumerable<Position> Step(StageData stage, Position cell, TDirection way) =>
        RefillCheck.IsOpen(stage, cell.GoTo(way)) && !stage.HasRopes(cell, way) ? [cell.GoTo(way)] : [];

    private static IEnumerable<Position> Link(OrderedDictionary<int, Portal> links, Position cell) => links.TryGetValue(cell.ToInt(), out Portal? link) ? [link.to] : [];
}
