using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>One day's chase as the save holds it. Dates are the player's own time.</summary>
public sealed class ChasingDay
{
    private const string Key_Last_Start_Date = "Key_Last_Start_Chasing_Date";
    private const string Key_User_Chasing_State = "Key_User_Chasing_State";
    private const string Key_Chasing_View_State = "Key_Chasing_View_State";
    private const string Key_Start_Chasing_Stage = "Key_Start_Chasing_Stage";
    private const string Key_Key_Generate_Times = "Key_Key_Generate_Times";
    private const string Key_Start_Limit_Date = "Key_Chasing_Start_Limit_Date";
    private const string Key_Chasing_Had_Box = "Key_Chasing_Had_Box";
    private const string Key_New_Stage_In_Chasing = "Key_New_Stage_In_Chasing";
    private const string Key_Drawn_Reward = "Key_Chasing_Drawn_Reward";
    private const string Key_Had_Bonus = "Key_Chasing_Had_Bonus";
    private const string Key_Box_Is_New = "Key_Chasing_Box_Is_New";
    private const string Key_Key_Is_New = "Key_Chasing_Key_Is_New";

    private static readonly string[] Keys =
    [
        Key_Last_Start_Date, Key_User_Chasing_State, Key_Chasing_View_State, Key_Start_Chasing_Stage, Key_Key_Generate_Times,
        Key_Start_Limit_Date, Key_Chasing_Had_Box, Key_New_Stage_In_Chasing, Key_Drawn_Reward, Key_Had_Bonus,
        Key_Box_Is_New, Key_Key_Is_New,
    ];

    /// <summary>The day that all else belongs to.</summary>
    public DateTime LastStartDate => DB.GetDate(Key_Last_Start_Date, SteadyClock.Today);

    public ChasingState State { get => (ChasingState)DB.GetInt(Key_User_Chasing_State); set => DB.SetInt(Key_User_Chasing_State, (int)value); }

    public ChasingViewState ViewState { get => (ChasingViewState)DB.GetInt(Key_Chasing_View_State); set => DB.SetInt(Key_Chasing_View_State, (int)value); }

    /// <summary>Box and key are counted from this stage.</summary>
    public int StartStageId { get => DB.GetInt(Key_Start_Chasing_Stage); set => DB.SetInt(Key_Start_Chasing_Stage, value); }

    public int KeyGenerateTimes { get => DB.GetInt(Key_Key_Generate_Times); set => DB.SetInt(Key_Key_Generate_Times, value); }

    /// <summary>When the last key appeared; the minimum date before the first.</summary>
    public DateTime StartLimitDate { get => DB.GetDate(Key_Start_Limit_Date); set => DB.SetDate(Key_Start_Limit_Date, value); }

    public bool IsHadBox { get => DB.GetInt(Key_Chasing_Had_Box) > 0; set => DB.SetInt(Key_Chasing_Had_Box, value ? 1 : 0); }

    /// <summary>Wins since a key was lost.</summary>
    public int NewStageInChasing { get => DB.GetInt(Key_New_Stage_In_Chasing); set => DB.SetInt(Key_New_Stage_In_Chasing, value); }

    /// <summary>Which of the random rewards lies in the box. Looking at it again draws no other.</summary>
    public int DrawnReward { get => DB.GetInt(Key_Drawn_Reward); set => DB.SetInt(Key_Drawn_Reward, value); }

    /// <summary>The video's coins were paid.</summary>
    public bool IsHadBonus { get => DB.GetInt(Key_Had_Bonus) > 0; set => DB.SetInt(Key_Had_Bonus, value ? 1 : 0); }

    /// <summary>The box waits to be seen growing, through restarts too.</summary>
    public bool IsBoxNew { get => DB.GetInt(Key_Box_Is_New) > 0; set => DB.SetInt(Key_Box_Is_New, value ? 1 : 0); }

    /// <summary>The same of the key.</summary>
    public bool IsKeyNew { get => DB.GetInt(Key_Key_Is_New) > 0; set => DB.SetInt(Key_Key_Is_New, value ? 1 : 0); }

    /// <summary>A journey to the west can lead back into yesterday, and begins no new day. A date further ahead is damage.</summary>
    public bool IsOver => (SteadyClock.Today - LastStartDate).Days is > 0 or < -1;

    /// <summary>Until this is called, a day without a date is always today.</summary>
    public void KeepDate() => DB.SetDate(Key_Last_Start_Date, LastStartDate);

    public void Clear() => Array.ForEach(Keys, DB.DeleteKey);
}
