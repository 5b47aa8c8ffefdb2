using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>A stage's number on a flat button, whose name says it: "Stage12". Its digits stand on whole pixels.</summary>
public sealed class StageNumber : GlyphRow
{
    private const string Prefix = "Stage";

    /// <summary>What the names of the digits' pictures begin with.</summary>
    public string SurName { get; set; } = "";

    public int NumberInterval { get; set; } = 20;

    public int StageNum { get; private set; }

    protected override int SlotCount => 3;

    protected override void OnCreate()
    {
        base.OnCreate();
        Wipe();
        if (Node.Parent?.Name is not { } name || !name.StartsWith(Prefix, StringComparison.Ordinal) || !int.TryParse(name.AsSpan(Prefix.Length), out int number))
        {
            return;
        }

        StageNum = number;
        int count = Math.Min(DigitsOf(number), SlotCount);
        int first = -NumberInterval * (count - 1) / 2;
        for (int place = 0; place < count; place++, number /= 10)
        {
            Put(place, SurName, number % 10, first + (NumberInterval * (count - 1 - place)));
        }
    }
}
