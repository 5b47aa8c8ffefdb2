using Game.BoardView;

namespace Game.Map;

/// <summary>A stage's number on its point: up to three digits around its object.</summary>
public sealed class StageNumber3D : GlyphRow
{
    /// <summary>What the names of the digits' pictures begin with.</summary>
    public string SurName { get; set; } = "";

    public float NumberXInterval { get; set; } = 0.7f;

    /// <summary>The number shown; a template may give the first.</summary>
    public int StageNum { get; set; }

    protected override int SlotCount => 3;

    public void SetStageNumber(int number)
    {
        if (number != StageNum)
        {
            UpdateNum(number);
        }
    }

    public void UpdateNum(int number)
    {
        StageNum = number;
        int count = Math.Min(DigitsOf(number), SlotCount);
        Wipe();
        for (int place = 0; place < count; place++, number /= 10)
        {
            Put(place, SurName, number % 10, NumberXInterval * (((count - 1) / 2f) - place));
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UpdateNum(StageNum);
    }
}
