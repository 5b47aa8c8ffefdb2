namespace Backend;

/// <summary>A bucket that no player writes into.</summary>
internal abstract class ReadOnlyBucket(string name, World world, Caller caller) : Bucket(name, world, caller)
{
    public sealed override JsonObject Create(JsonObject sent) => throw Refusal.Forbidden();

    protected sealed override bool MayChange(JsonObject record) => false;
}
