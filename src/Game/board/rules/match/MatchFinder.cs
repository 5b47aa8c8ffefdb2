namespace Game.Board;

/// <summary>Finds lines and shapes of one colour, and the special that each earns. Changes nothing.</summary>
internal sealed class MatchFinder(GameArea area) : BoardRule(area)
{
    /// <summary>The weight in the score of a match that earns no special, and of a square.</summary>
    public const int PlainWeight = 4;

    private const int Line = 3;

    /// <summary>The colour that counts for matching; None outside the board and for what can't match now.</summary>
    public TBlockColor GetBlockColor(Position cell)
    {
        if (!GameArea.CheckPosAvailable(cell) || Area.GetBlock(cell) is not { } block)
        {
            return TBlockColor.None;
        }

        if (block.special == TSpecialBlock.Normal)
        {
            return block.IsDroping() ? TBlockColor.None : block.color;
        }

        return block.Config.hasColor ? block.color : TBlockColor.None;
    }

    /// <summary>Whether the piece stands in a line of three, or in a square where those count. New pieces avoid both.</summary>
    public bool IsHaveLine(Position cell)
    {
        TBlockColor color = GetBlockColor(cell);
        return color != TBlockColor.None
            && (1 + Run(cell, TDirection.EDir_Up, color, true) + Run(cell, TDirection.EDir_Down, color, true) >= Line
                || 1 + Run(cell, TDirection.EDir_Right, color, true) + Run(cell, TDirection.EDir_Left, color, true) >= Line
                || Settings.OpenPlaneBomb && FindSquare(cell, color) >= 0);
    }

    /// <summary>Whether the piece is part of a match, and of which. The match is filled either way.</summary>
    public bool CheckEatLine(Position cell, Match match)
    {
        match.Start(cell);
        TBlockColor color = GetBlockColor(cell);
        if (color is TBlockColor.None or > TBlockColor.NotInUse || Area.IsSealed(cell))
        {
            return false;
        }

        bool inside = false;
        AddRun(match, color, TDirection.EDir_Up, TDirection.EDir_Down, ref inside);
        int column = match.MaxCountInSameDir;
        AddRun(match, color, TDirection.EDir_Right, TDirection.EDir_Left, ref inside);
        bool isRow = match.MaxCountInSameDir > column;

        if (match.MaxCountInSameDir <= 1)
        {
            return false;
        }

        bool earned = EarnsSpecial(match, inside, isRow) || Settings.OpenPlaneBomb && AddSquare(match, color, isRow);
        if (!earned && match.MaxCountInSameDir < Line)
        {
            return false;
        }

        PlaceSpecial(match);
        return true;
    }

    private static bool EarnsSpecial(Match match, bool inside, bool isRow)
    {
        (match.GenSpecial, match.ScoreKItem) = match switch
        {
            { MaxCountInSameDir: >= 5 } => (TSpecialBlock.Rainbow, 3),
            { Count: >= 5 } when inside => (TSpecialBlock.XBomb, 2),
            { Count: 5 } => (TSpecialBlock.Bomb, 2),
            { MaxCountInSameDir: 4 } => (isRow ? TSpecialBlock.EatLineDir0 : TSpecialBlock.EatLineDir1, 1),
            _ => (TSpecialBlock.Normal, PlainWeight),
        };
        return match.GenSpecial != TSpecialBlock.Normal;
    }

    /// <summary>Neighbours of the colour in one direction. A closed door or a treasure box ends a run that is to be eaten.</summary>
    private int Run(Position cell, TDirection direction, TBlockColor color, bool throughSeals)
    {
        int count = 0;
        Position next = cell.GoTo(direction);
        while (GetBlockColor(next) == color && (throughSeals || !Area.IsSealed(next)))
        {
            count++;
            next = next.GoTo(direction);
        }

        return count;
    }

    private bool IsFree(Position cell, TBlockColor color) => GetBlockColor(cell) == color && !Area.IsSealed(cell);

    private void AddRun(Match match, TBlockColor color, TDirection first, TDirection second, ref bool inside)
    {
        Position start = match.Cells[0];
        int before = Run(start, first, color, false);
        int after = Run(start, second, color, false);
        int count = 1 + before + after;
        inside |= before > 0 && after > 0;
        match.MaxCountInSameDir = Math.Max(match.MaxCountInSameDir, count);
        if (count < Line)
        {
            return;
        }

        for (int i = 1; i <= before; i++)
        {
            match.Add(start.GoTo(first, i));
        }

        for (int i = 1; i <= after; i++)
        {
            match.Add(start.GoTo(second, i));
        }
    }

    /// <summary>Adds the cells of the first square that holds the cell, as far as they aren't in its line yet.</summary>
    private bool AddSquare(Match match, TBlockColor color, bool isRow)
    {
        int number = FindSquare(match.Cells[0], color);
        if (number < 0)
        {
            return false;
        }

        (Position upright, Position level, Position diagonal) = Square(match.Cells[0], number);
        match.Add(diagonal);
        bool hasLine = match.MaxCountInSameDir >= Line;
        if (!hasLine || isRow)
        {
            match.Add(upright);
        }

        if (!hasLine || !isRow)
        {
            match.Add(level);
        }

        match.GenSpecial = TSpecialBlock.FlyBomb;
        return true;
    }

    /// <summary>The first of the four squares through the cell that is all of the colour; -1 = none.</summary>
    private int FindSquare(Position cell, TBlockColor color)
    {
        for (int number = 0; number < 4; number++)
        {
            (Position upright, Position level, Position diagonal) = Square(cell, number);
            if (IsFree(upright, color) && IsFree(level, color) && IsFree(diagonal, color))
            {
                return number;
            }
        }

        return -1;
    }

    private static (Position Upright, Position Level, Position Diagonal) Square(Position cell, int number)
    {
        Position upright = cell.GoTo(number % 2 == 0 ? TDirection.EDir_Up : TDirection.EDir_Down);
        Position level = cell.GoTo(number < 2 ? TDirection.EDir_Left : TDirection.EDir_Right);
        return (upright, level, new Position(level.x, upright.y));
    }

    /// <summary>Chooses the cell of the special: this one, unless its piece has a power to keep.</summary>
    private void PlaceSpecial(Match match)
    {
        if (match.GenSpecial == TSpecialBlock.Normal)
        {
            return;
        }

        foreach (Position cell in match.AsSpan())
        {
            if (Area.GetBlock(cell) is { } block && (block.special == TSpecialBlock.Normal || block.Config.genBombOriginalPlace))
            {
                match.PosToGenSpecial = cell;
                return;
            }
        }

        match.GenSpecial = TSpecialBlock.Normal;
    }
}
