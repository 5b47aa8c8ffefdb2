namespace Game.IngameUi;

/// <summary>How far a lesson has come. It only goes forward: a step that is over, or was passed, is forgotten.</summary>
internal sealed class LessonProgress(Dictionary<int, List<FTUEData>> steps)
{
    private int _index;

    public bool HasSteps => steps.Count > 0;

    /// <summary>The key of the step that is begun; none between two.</summary>
    public int? Step { get; private set; }

    public FTUEData? Item => Step is { } step ? steps[step][_index] : null;

    /// <summary>The line with which the step that is begun will end, if that is a swap.</summary>
    public FTUEData? Swap => Step is { } step ? steps[step].Find(item => item.HasSwap) : null;

    public bool Has(int step) => steps.ContainsKey(step);

    /// <summary>False if there is nothing to teach at this step.</summary>
    public bool Begin(int step)
    {
        if (step != Step)
        {
            Forget(key => key < step);
            Step = Has(step) ? step : null;
            _index = 0;
        }

        return Step is not null;
    }

    /// <summary>False after the last line of the step.</summary>
    public bool Advance()
    {
        bool hasMore = Step is { } step && _index + 1 < steps[step].Count;
        _index += hasMore ? 1 : 0;
        return hasMore;
    }

    public void EndStep() => Forget(key => key <= Step);

    public void Finish() => Forget(_ => true);

    private void Forget(Func<int, bool> isOver)
    {
        foreach (int key in steps.Keys.Where(isOver).ToArray())
        {
            steps.Remove(key);
        }

        Step = null;
        _index = 0;
    }
}
