using Game.App;
using Game.Config;

namespace Game.Events;

/// <summary>One day's chase as the save holds it.</summary>
public sealed class ChasingDay : SavedGroup
{
    private readonly Saved<DateTime> _date = new("Key_Last_Start_Chasing_Date", default);

    /// <summary>The day that all else belongs to, in the player's own time.</summary>
    public DateTime LastStartDate => _date.Or(SteadyClock.Today);

    public Saved<ChasingState> State { get; } = new("Key_User_Chasing_State", ChasingState.UnStart);

    public Saved<ChasingViewState> ViewState { get; } = new("Key_Chasing_View_State", ChasingViewState.None);

    /// <summary>Box and key are counted from this stage.</summary>
    public Saved<int> StartStageId { get; } = new("Key_Start_Chasing_Stage", 0);

    public Saved<int> KeyGenerateTimes { get; } = new("Key_Key_Generate_Times", 0);

    /// <summary>When the last key appeared, in UTC; the minimum date before the first.</summary>
    public Saved<DateTime> StartLimitDate { get; } = new("Key_Chasing_Start_Limit_Date", default);

    public Saved<bool> IsHadBox { get; } = new("Key_Chasing_Had_Box", false);

    /// <summary>Wins since a key was lost.</summary>
    public Saved<int> NewStageInChasing { get; } = new("Key_New_Stage_In_Chasing", 0);

    /// <summary>Which of the random rewards lies in the box. Looking at it again draws no other.</summary>
    public Saved<int> DrawnReward { get; } = new("Key_Chasing_Drawn_Reward", 0);

    /// <summary>The video's coins were paid.</summary>
    public Saved<bool> IsHadBonus { get; } = new("Key_Chasing_Had_Bonus", false);

    /// <summary>The box waits to be seen growing, through restarts too.</summary>
    public Saved<bool> IsBoxNew { get; } = new("Key_Chasing_Box_Is_New", false);

    /// <summary>The same of the key.</summary>
    public Saved<bool> IsKeyNew { get; } = new("Key_Chasing_Key_Is_New", false);

    /// <summary>A journey to the west can lead back into yesterday, and begins no new day. A date further ahead is damage.</summary>
    public bool IsOver => (SteadyClock.Today - LastStartDate).Days is > 0 or < -1;

    /// <summary>Until this is called, a day without a date is always today.</summary>
    public void KeepDate() => _date.Value = LastStartDate;
}
