namespace Game.Board;

/// <summary>How points come together: at the cells first, then shown and added as one.</summary>
internal sealed class Score(GameArea area) : BoardRule(area)
{
    /// <summary>Keeps points at a cell until <see cref="ProcessTempBlocks"/>.</summary>
    public void AddScoreToShow(int points, Position cell) => Area.ScoreToShow[cell] += points;

    /// <summary>Adds points at once, a fifth more with either bonus. A game that is over keeps its score.</summary>
    public void AddProgress(int points, Position cell)
    {
        if (Area.Flow == TGameFlow.EGameState_End)
        {
            return;
        }

        if (Area.Player.ExtraScore || Area.Scores.ExtraScoreItem)
        {
            points = points * 6 / 5;
        }

        Area.Scores.Progress += points;
        Listener.ScoreAdded(points, cell);
    }

    public void ProcessTempBlocks()
    {
        foreach (Position cell in Area.Range)
        {
            int points = Area.ScoreToShow[cell];
            if (points > 0)
            {
                Area.ScoreToShow[cell] = 0;
                AddProgress(points, cell);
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

    private int AddPetScore(TBlockColor color, int points) => points + points * Area.Player.PetLevels.GetValueOrDefault(color) / 10;
}
