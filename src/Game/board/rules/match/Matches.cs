/*
 * Turns a match that MatchFinder has found into changes on the board. EatLine has the finder fill
 * the one Match kept here, makes the earned special first, then eats the other cells and scores
 * the whole. As that Match is used again, PosToGenSpecial holds only until the next EatLine;
 * IdleMatches reads it straight after the call.
 */
namespace Game.Board;

/// <summary>Carries a match out.</summary>
internal sealed class Matches(GameArea area) : BoardRule(area)
{
    private readonly Match _match = new();

    /// <summary>Where the last match made a special; no cell when it made none.</summary>
    public Position PosToGenSpecial => _match.PosToGenSpecial;

    /// <summary>Eats the match at a cell, and makes the special it earns; false when there is none.</summary>
    public bool EatLine(Position cell)
    {
        Match match = _match;
        if (!Area.MatchFinder.CheckEatLine(cell, match))
        {
            return false;
        }

        if (Area.Swap.IsExchangeMatch)
        {
            Listener.SwapMatched(match.GenSpecial, Area.Swap.Hinted);
        }

        bool earned = match.GenSpecial != TSpecialBlock.Normal;
        if (earned)
        {
            MakeSpecial(match);
        }

        foreach (Position eaten in match.AsSpan())
        {
            // Without a special the position is no cell, so the whole match is eaten. With one, a
            // row of four loses three pieces and the fourth is changed.
            if (eaten != match.PosToGenSpecial)
            {
                Eat(eaten, cell, earned);
            }
        }

        // Cleared by the first match, so a swap that matches at both cells is reported once.
        Area.Swap.IsExchangeMatch = false;
        Area.ClearHasProcessThingsAround();
        Area.Score.AddCombo(match.Count, cell, match.ScoreKItem);
        return true;
    }

    private void MakeSpecial(Match match)
    {
        foreach (Position cell in match.AsSpan())
        {
            Listener.CellFlashed(cell, 0);
        }

        // This cell is left out of the eating loop, so its jelly, its surroundings and its goal
        // are dealt with here. PlaceSpecial chose only a cell with a piece.
        Position place = match.PosToGenSpecial;
        LogicBlock piece = Area.GetBlock(place)!;
        if (Playing.CheckDropAble(place.x, place.y))
        {
            Area.CellObstacles.HitJelly(place);
        }

        Area.Surroundings.EatAround(place, null);
        // Read before Become replaces the old special.
        TBlockColor kind = GameUitil.GetBlockColor(piece.special);
        if (kind != TBlockColor.None)
        {
            Area.Goals.AddCollect(piece.CollectIndex, kind, place, place);
        }

        piece.Become(match.GenSpecial, piece.color);
        Listener.SpecialMade(piece, SpecialOrigin.Match);
    }

    private void Eat(Position cell, Position centre, bool earned)
    {
        if (Area.GetBlock(cell) is not { } piece)
        {
            return;
        }

        if (piece.CollectIndex >= 0)
        {
            Area.Score.AddScoreToShow(ScorePoints.EatGoalPiece, cell);
        }

        Area.Eating.EatBlock(cell, earned ? EatLook.IntoSpecial : EatLook.Match, 0, onlyChangeGridOnce: false, eatSpecial: true);
        Area.MarkHit(cell, HitType.Match);
        piece.eatLinePos = centre;
        piece.EatByGenSpecial = earned;
    }
}
