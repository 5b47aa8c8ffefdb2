/*
 * Feeds several number displays from one tick counter. OnStart gathers the rolling drawers, and
 * OnTick works out the values from the whole seconds gone by or from the ticks. The displays have
 * to be assigned before the first tick, as they are used without a null check.
 */
using System.Numerics;
using Engine.Scenes;
using Foundation;
using Game.Board;

namespace Game.BoardView;

/// <summary>Keeps the numbers of a gallery page changing, and draws with the drawer for two seconds in three.</summary>
public sealed class NumberSamples : Component
{
    private const int TicksPerScore = 14;

    [NotCopied]
    private readonly List<NumberDrawer> _rolling = [];

    private int _ticks;

    /// <summary>The numbers below it roll.</summary>
    public Node Rolling { get; set; } = null!;

    public NumberDrawer Times { get; set; } = null!;

    public FractionNumber Fraction { get; set; } = null!;

    public TimeNumber Time { get; set; } = null!;

    public FloatingNumbers Scores { get; set; } = null!;

    /// <summary>What the drawer draws under.</summary>
    public Node Drawn { get; set; } = null!;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart() => Rolling.CollectBelow(_rolling);

    protected override void OnTick()
    {
        int second = _ticks / Ticks.PerSecond;
        foreach (NumberDrawer number in _rolling)
        {
            // Seconds 0 to 2 aim at 12,480, seconds 3 to 5 at 7. Calls in between change nothing,
            // because SetNumber ignores the present target.
            number.SetNumber(second / 3 % 2 == 0 ? 12_480 : 7, 0.15f);
        }

        Times.SetNumberX(8 + (second % 5));
        // Has to come before SetNumber, which draws with this prefix.
        Fraction.NumeratorSurName = second % 10 == 9 ? "NumberGreen" : "NumberRed";
        Fraction.SetNumber(second % 10, 9);
        // Starts at 01:00:05, so the hour turns over after six seconds, at 00:59:59.
        Time.SetSecond(3605 - second);
        if (_ticks % TicksPerScore == 0)
        {
            // Runs from 0 to 6: 0 gives a score of 60 at x = -198, 6 gives 420 at 198.
            int color = _ticks / TicksPerScore % 7;
            Scores.AddNumber(60 * (color + 1), new Vector2(66 * (color - 3), 0), (TBlockColor)color);
        }

        if (second % 3 < 2 && Only<UIDrawer>.Instance is { } drawer)
        {
            drawer.DrawSprite("sample", -150, 0, "ItemPreGame_ExtraScore", 68, 68, Drawn);
            drawer.DrawText("text", 0, 0, "3,4", Drawn, 30);
            Vector2 onScreen = Drawn.ToWorld(new Vector3(110, 0, 0)).AsVector2() + (Scene.Services.Screen.Size * new Vector2(0.5f, -0.5f));
            drawer.DrawNumber("number", (int)onScreen.X, -(int)onScreen.Y, _ticks % 500 / 50f, "NumberGold", 18, 1, 2);
        }

        _ticks++;
    }
}
