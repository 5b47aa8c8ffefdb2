namespace Game.Cloud;

/// <summary>The operators' note of whom a code is for. Either kind is good once for each account.</summary>
public enum RewardCodeType
{
    EverybodyCanGet,
    GetOneTime,
}
