namespace Game.Board;

/// <summary>How points come together: at the cells first, then added to the score.</summary>
internal sealed class Score(GameArea area) : BoardRule(area)
{
    /// <summary>Keeps points at a cell until <see cref="ProcessTempBlocks"/>.</summary>
    public void AddScoreToShow(int points, Position cell)
    {
        // The bonus is rounded once, on the cell's sum.
        int kept = Area.ScoreToShow[cell];
        Area.ScoreToShow[cell] += points;
        TellEarned(WithBonus(kept + points) - WithBonus(kept), cell);
    }

    /// <summary>Adds points at once.</summary>
    public void AddProgress(int points, Position cell)
    {
        TellEarned(WithBonus(points), cell);
        Count(points, cell);
    }

    public void ProcessTempBlocks()
    {
        foreach (Position cell in Area.Range)
        {
            int points = Area.ScoreToShow[cell];
            if (points > 0)
            {
                Area.ScoreToShow[cell] = 0;
                Count(points, cell);
            }
        }
    }

    /// <summary>Scores a match of so many pieces, the more the later it comes in its move.</summary>
    /// <param name="kItem">The weight of its shape.</param>
    public void AddCombo(int totalSameCount, Position cell, int kItem)
    {
        int size = ScorePoints.KQuanlityTable[Math.Min(totalSameCount, ScorePoints.MaxKQuanlity) - 3];
        int combo = ScorePoints.KComboTable[Math.Min(Area.Scores.ComboCount, ScorePoints.MaxKCombo - 1)];
        if (Area.GetBlock(cell) is { } block)
        {
            AddScoreToShow(AddPetScore(block.color, size * (kItem + combo + 1) * 50), cell);
        }

        Area.Scores.ComboCount++;
        Listener.ComboGrew(Area.Scores.ComboCount);
    }

    /// <summary>Scores a piece that was eaten, once.</summary>
    public void AddEatenPiece(LogicBlock block)
    {
        if (!block.EatProgressAdded)
        {
            block.EatProgressAdded = true;
            int goal = block.CollectIndex >= 0 ? ScorePoints.EatGoalPiece : 0;
            AddScoreToShow(AddPetScore(block.color, ScorePoints.EatPiece) + goal, block.Cell);
        }
    }

    private void TellEarned(int points, Position cell)
    {
        if (Area.Flow != TGameFlow.EGameState_End)
        {
            Listener.PointsEarned(points, cell);
        }
    }

    /// <summary>A game that is over keeps its score.</summary>
    private void Count(int points, Position cell)
    {
        if (Area.Flow != TGameFlow.EGameState_End)
        {
            Area.Scores.Progress += WithBonus(points);
            Listener.ScoreAdded(WithBonus(points), cell);
        }
    }

    /// <summary>A fifth more with either bonus.</summary>
    private int WithBonus(int points) => Area.Player.ExtraScore || Area.Scores.ExtraScoreItem ? points * 6 / 5 : points;

    private int AddPetScore(TBlockColor color, int points) => points + points * Area.Player.PetLevels.GetValueOrDefault(color) / 10;
}
