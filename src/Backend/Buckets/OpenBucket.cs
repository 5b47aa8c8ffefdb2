namespace Backend;

/// <summary>Boards, comments and suggestions: players take over, like and tidy away each other's objects.</summary>
internal class OpenBucket(string name, World world, Caller caller) : Bucket(name, world, caller)
{
    protected override bool MayChange(JsonObject record) => true;
}
