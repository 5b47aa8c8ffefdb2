using Game.App;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>The limits of one network for each kind of advertisement, over all placements. By itself it sets none.</summary>
public class SDKRule(AdPlatform sdk)
{
    internal const int NoLimit = 999999;

    public virtual bool Open(AdType type) => true;

    /// <summary>How many may be shown in a day.</summary>
    public virtual int getPopMaxcount(AdType type) => NoLimit;

    /// <summary>Seconds between two.</summary>
    public virtual int getPopSpace(AdType type) => 0;

    public virtual int getOpenStage(AdType type) => 0;

    public virtual void Dump() => Foundation.Log.Info("Dump Base");

    public DateTime lastPopTime(AdType type) => RecordOf(type).LastPopTime;

    public int getPopCount(AdType type) => RecordOf(type).PopCount;

    /// <summary>Counts one that was shown.</summary>
    public void ReducePopCount(AdType type) => Log($"已弹出{RecordOf(type).CountOne(getPopMaxcount(type))}次!");

    public void SetPopTime(AdType type) => RecordOf(type).SetPopTime();

    /// <summary>Whether one may be shown now. Asking counts nothing.</summary>
    public AdsRuleState ConditionMatch(AdType type)
    {
        if (!Open(type))
        {
            return Refuse(AdsRuleState.NotOpen, "失败! 未开启！");
        }

        if (IsBefore(getOpenStage(type)))
        {
            return Refuse(AdsRuleState.NotArrivedStage, $"失败! 当前{GlobalVars.CurStageNum} 未达到指定关卡{getOpenStage(type)}");
        }

        if (IsTooSoon(type))
        {
            return Refuse(AdsRuleState.SpaceError, $"失败! 弹出间隔小于{getPopSpace(type)}秒!");
        }

        return IsUsedUp(type)
            ? Refuse(AdsRuleState.LimitPopCount, $"失败! 弹出次数为{getPopCount(type)} 全局最大:{getPopMaxcount(type)}")
            : AdsRuleState.Success;
    }

    public void Log(string msg) => Foundation.Log.Info($"sdk:{sdk} msg:{msg}");

    /// <summary>The stages of a challenge have numbers of their own, which say nothing of how far a player is.</summary>
    internal static bool IsBefore(int stage) => GlobalVars.CurAppFlow != TAppFlow.GameMode_Challenge && GlobalVars.CurStageNum < stage;

    internal bool IsTooSoon(AdType type) => RecordOf(type).SecondsSince < getPopSpace(type);

    internal bool IsUsedUp(AdType type) => getPopCount(type) >= getPopMaxcount(type);

    private PopRecord RecordOf(AdType type) => new($"{sdk}{type}");

    private AdsRuleState Refuse(AdsRuleState answer, string why)
    {
        Log(why);
        return answer;
    }
}
