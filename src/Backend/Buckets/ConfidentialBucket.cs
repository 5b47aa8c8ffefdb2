namespace Backend;

/// <summary>Receipts and phone numbers: each player sees only the own ones.</summary>
internal class ConfidentialBucket(string name, World world, Caller caller) : Bucket(name, world, caller)
{
    protected override bool MayRead(JsonObject record) => Caller.Owns(record);
}
