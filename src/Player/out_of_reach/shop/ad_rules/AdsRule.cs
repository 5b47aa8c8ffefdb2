using Game.App;
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>The limits of one placement, which come after those of its network. By itself it sets none.</summary>
public class AdsRule(SDKRule sdkRule, AdPlatform sdk, AdType type, string adId)
{
    private readonly PopRecord _record = new(adId.Length > 0 ? adId : sdk.ToString());

    public DateTime lastPopTime => _record.LastPopTime;

    /// <summary>How many were shown today.</summary>
    public int popCount => _record.PopCount;

    protected SDKRule SdkRule => sdkRule;

    protected AdType Type => type;

    protected string AdId => adId;

    protected string Name => $"sdk:{sdk} adtype:{type} adid:{adId}";

    public virtual bool Open() => true;

    /// <inheritdoc cref="SDKRule.getPopMaxcount"/>
    public virtual int getPopMaxcount() => SDKRule.NoLimit;

    /// <inheritdoc cref="SDKRule.getPopSpace"/>
    public virtual int getPopSpace() => 0;

    public virtual int getOpenStage() => 0;

    /// <summary>A value for the game's own use, such as the size of a reward; zero if none is set.</summary>
    public virtual T? GetData<T>(string key) => default;

    public virtual void Dump()
    {
        sdkRule.Dump();
        Foundation.Log.Info("Dump Base");
    }

    /// <inheritdoc cref="SDKRule.ReducePopCount"/>
    public void ReducePopCount() => Log($"已弹出{_record.CountOne(getPopMaxcount())}次!");

    public void SetPopTime() => _record.SetPopTime();

    /// <inheritdoc cref="SDKRule.ConditionMatch"/>
    public AdsRuleState ConditionMatch() => RefusalOfNetwork() ?? RefusalOfPlacement() ?? AdsRuleState.Success;

    public void Log(string msg) => Foundation.Log.Info($"{Name} msg:{msg}");

    /// <summary>The network's first stage is not asked for here.</summary>
    private AdsRuleState? RefusalOfNetwork()
    {
        if (!sdkRule.Open(type))
        {
            return Refuse(AdsRuleState.NotOpen, "失败!全局开关 未开启！");
        }

        if (sdkRule.IsUsedUp(type))
        {
            return Refuse(AdsRuleState.LimitPopCount, "失败!达到全局广告弹出次数上限!");
        }

        return sdkRule.IsTooSoon(type) ? Refuse(AdsRuleState.SpaceError, $"失败! 全局广告弹出间隔小于{sdkRule.getPopSpace(type)}秒!") : null;
    }

    private AdsRuleState? RefusalOfPlacement()
    {
        if (!Open())
        {
            return Refuse(AdsRuleState.NotOpen, "失败! 未开启！");
        }

        if (SDKRule.IsBefore(getOpenStage()))
        {
            return Refuse(AdsRuleState.NotArrivedStage, $"失败! 当前{GlobalVars.CurStageNum} 未达到指定关卡{getOpenStage()}", AdsRuleState.NotArrivedStage_Sub);
        }

        if (_record.SecondsSince < getPopSpace())
        {
            return Refuse(AdsRuleState.SpaceError, $"失败! 弹出间隔小于{getPopSpace()}秒!", AdsRuleState.SpaceErrot_Sub);
        }

        return popCount >= getPopMaxcount()
            ? Refuse(AdsRuleState.LimitPopCount, $"失败! 弹出次数为{popCount} 最大:{getPopMaxcount()}", AdsRuleState.LimitPopCount_Sub)
            : null;
    }

    private AdsRuleState Refuse(AdsRuleState answer, string why, AdsRuleState? reason = null)
    {
        Log(why);
        GlobalVars.ADS_Event_Reason = (reason ?? answer).ToString();
        return answer;
    }
}
