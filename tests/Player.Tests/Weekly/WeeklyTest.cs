using Game.App;
using Game.Board;
using Game.Events;

namespace Player.Tests.Weekly;

/// <summary>A player whose week can be turned to the chase or the collection. It begins on a Friday morning.</summary>
public abstract class WeeklyTest : PlayerTest
{
    protected static ChasingManager Chase => ChasingManager.Instance!;

    protected static CollectionManager Collection => CollectionManager.Instance!;

    protected static int Newest => User.StageAvailableCount;

    protected static void Eat(int pieces, int stage)
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        GlobalVars.CurStageNum = stage;
        Collection.ClearTempCollect();
        for (int i = 0; i < pieces; i++)
        {
            Collection.AddTempCollect(Collection.CollectColor[0]);
            Collection.AddTempCollect(TBlockColor.Red);
        }
    }

    /// <summary>Wins the newest stage with so many of the week's pieces.</summary>
    protected static void Win(int pieces = 0)
    {
        Eat(pieces, Newest);
        Book(Newest);
    }
}
