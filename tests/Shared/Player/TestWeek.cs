using Game.App;
using Game.Config;
using Game.Events;

namespace Tests.Shared;

/// <summary>Turns a running game's week to the chase or the collection.</summary>
internal static class TestWeek
{
    public static readonly DateTime Monday = new(2026, 5, 4, 9, 0, 0);

    public static void GoTo(DateTime moment) => GameClock.Current.MoveCalendar(moment - GlobalVars.TimeNow);

    public static void UseCollection(string table) => With(CollectionInfo.File, table, CollectionManager.Instance!.Reload);

    /// <summary>Opens the chase for a player at any stage, from Monday on.</summary>
    public static ChasingManager SetChase(ChasingState state, int start)
    {
        if (GlobalVars.TimeNow < Monday)
        {
            GoTo(Monday);
        }

        ServerFlag.LoadServerFlag($"OpenChasing,1|{DB.GetString("ServerExtend")}");
        With(ChasingConfig.File, ConfigFiles.Find(ChasingConfig.File)!.Replace("\t18\t", "\t1\t"), ChasingManager.Instance!.Reload);
        ChasingDay day = ChasingManager.Instance!.Day;
        day.State.Value = state;
        day.StartStageId.Value = start;
        day.IsHadBox.Value = state >= ChasingState.GetBox;
        day.KeyGenerateTimes.Value = 1;
        day.StartLimitDate.Value = state == ChasingState.GetBox ? SteadyClock.UtcNow : default;
        return ChasingManager.Instance;
    }

    public static void With(string file, string table, Action read) => CloudConfig.With(new Dictionary<string, string> { [file] = table }, read);
}
