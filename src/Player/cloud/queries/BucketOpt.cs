namespace Game.Cloud;

/// <summary>What a bucket's address is wanted for.</summary>
public enum BucketOpt
{
    Add,
    Edit,
    Query,
    Delete,
}
