namespace Backend;

/// <summary>A bucket of which every player has one under the same name.</summary>
internal sealed class PersonalBucket(string name, World world, Caller caller) : ConfidentialBucket(Stored(name), world, caller)
{
    /// <summary>Stands in the name of no shared bucket.</summary>
    public const char Separator = '/';

    public override void Clear() => World.Objects.DeleteOwnedBy(Stored(name), Caller.Id);

    private static string Stored(string name) => Separator + name;
}
