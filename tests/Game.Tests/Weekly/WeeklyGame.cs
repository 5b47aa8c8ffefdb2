using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Tests.Result;

namespace Game.Tests.Weekly;

/// <summary>A game whose week can be turned to the chase or the collection. It begins on a Friday morning.</summary>
public abstract class WeeklyGame : BookedGame
{
    internal static readonly DateTime Monday = new(2026, 5, 4, 9, 0, 0);

    protected static ChasingManager Chase => ChasingManager.Instance!;

    protected static CollectionManager Collection => CollectionManager.Instance!;

    protected static int Newest => LocalUser.Current.StageAvailableCount;

    internal static void GoTo(DateTime moment) => GameClock.Current.MoveCalendar(moment - GlobalVars.TimeNow);

    internal static void UseCollection(string table) => With(CollectionInfo.File, table, Collection.Reload);

    /// <summary>Opens the chase for a player at any stage, from Monday on.</summary>
    internal static ChasingManager SetChase(ChasingState state, int start)
    {
        if (GlobalVars.TimeNow < Monday)
        {
            GoTo(Monday);
        }

        ServerFlag.LoadServerFlag($"OpenChasing,1|{DB.GetString("ServerExtend")}");
        With(ChasingConfig.File, ConfigFiles.Find(ChasingConfig.File)!.Replace("\t18\t", "\t1\t"), Chase.Reload);
        ChasingDay day = Chase.Day;
        (day.State, day.StartStageId, day.IsHadBox, day.KeyGenerateTimes) = (state, start, state >= ChasingState.GetBox, 1);
        day.StartLimitDate = state == ChasingState.GetBox ? SteadyClock.Now : default;
        return Chase;
    }

    protected static void With(string file, string table, Action read) => CloudConfig.With(new Dictionary<string, string> { [file] = table }, read);

    protected static void Pass(double minutes) => GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(minutes));

    protected static void Eat(int pieces, int stage)
    {
        (GlobalVars.CurAppFlow, GlobalVars.CurStageNum) = (TAppFlow.GameMode_Normal, stage);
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
        MapPopManager.ClearMapPopWindow();
        Eat(pieces, Newest);
        Book(Newest);
    }

    protected void KillAndStart()
    {
        Play(0.02);
        Kill();
        Start();
        PlayUntil("UILogin");
    }
}
