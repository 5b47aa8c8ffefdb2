using Game.Board;

namespace BoardBot;

/// <summary>Anything that a player may do beside swapping, now and then. The board refuses what makes no sense.</summary>
public sealed class Whims(Random random)
{
    /// <summary>One tick in so many brings a booster, a tutorial or the like.</summary>
    private const int Every = 250;

    /// <summary>Once a tick.</summary>
    public void Follow(BoardGame game)
    {
        if (random.Next(Every) != 0)
        {
            return;
        }

        switch (random.Next(7))
        {
            case 0:
                game.Hammer(AnyCell());
                break;
            case 1:
                game.EatColor((TBlockColor)random.Next(1, game.Area.Stage.ColorCount + 1));
                break;
            case 2:
                game.Exchange(AnyCell(), AnyCell());
                break;
            case 3:
                game.Reshuffle();
                break;
            case 4:
                game.HoldForTutorial(true);
                game.Tick();
                game.HoldForTutorial(false);
                break;
            case 5:
                game.QuickEnd();
                break;
            default:
                game.Continue(random.Next(1, 5));
                break;
        }
    }

    private Position AnyCell() => new(random.Next(GameArea.BlockCountX), random.Next(GameArea.BlockCountY));
}
