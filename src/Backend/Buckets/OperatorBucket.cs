namespace Backend;

/// <summary>Serves what stands in the operators' files. Nothing of it is stored, so an edit holds from the next start.</summary>
internal sealed class OperatorBucket(string name, World world, Caller caller, Func<IEnumerable<OperatorObject>> objects)
    : ReadOnlyBucket(name, world, caller)
{
    public override Body GetBody(string id) =>
        Numbered().FirstOrDefault(entry => entry.Id == id).Object?.Body is { } body ? Body.Packed(body) : throw Refusal.NotFound();

    protected override IEnumerable<JsonObject> Computed(Clause clause) =>
        Numbered().Select(entry => entry.Object.Keys.Copy().Stamp(entry.Id, "operators", World.Now));

    private IEnumerable<(string Id, OperatorObject Object)> Numbered() => objects().Select((served, index) => ($"{index + 1}", served));
}
