namespace Tools.Bench;

/// <summary>modes_allocated_per_tick: what the screens of the extra modes leave behind while they only count down.</summary>
internal static class ModesFigure
{
    public static void Print() => Figure.Print("modes_allocated_per_tick", Math.Max(LobbyFigure.Measure(), RiddleBoxFigure.Measure()));
}
