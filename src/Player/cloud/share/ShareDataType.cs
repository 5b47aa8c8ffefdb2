namespace Game.Cloud;

/// <summary>What a record among a player's share data is: its key "DataType".</summary>
internal enum ShareDataType
{
    Message = 1,
    Friend,
    UseCode,
    BackUp,
    Invite,
    Public,
}
