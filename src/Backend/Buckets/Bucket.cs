namespace Backend;

/// <summary>
/// A bucket as one caller meets it. In this plain one everybody reads and only an object's owner changes it; the
/// other kinds differ in their rights, and in objects that are computed instead of stored.
/// </summary>
internal class Bucket(string name, World world, Caller caller)
{
    private const int PublishedNameLength = 32;

    protected World World => world;

    protected Caller Caller => caller;

    public IEnumerable<JsonObject> Find(Clause clause)
    {
        List<JsonObject> stored = clause.Fixes(ServerKeys.OwnerKey).Text is { } owner ? world.Objects.OwnedBy(name, owner) : world.Objects.All(name);

        // A computed object that was written over is stored under its id.
        return stored.Concat(Computed(clause)).DistinctBy(record => record.Id()).Where(record => clause.Matches(record) && MayRead(record));
    }

    public JsonObject Get(string id) =>
        (world.Objects.Find(name, id) ?? FindComputed(id)) is { } record && MayRead(record) ? record : throw Refusal.NotFound();

    public virtual JsonObject Create(JsonObject sent) =>
        sent.Owner() == "" || caller.Owns(sent) ? Add(sent, caller.Id) : throw Refusal.Forbidden();

    public virtual JsonObject Replace(string id, JsonObject sent) => WriteOver(Changeable(id), sent);

    public void Delete(string id)
    {
        // A computed object would be back at once.
        if (!MayChange(Get(id)) || FindComputed(id) is not null)
        {
            throw Refusal.Forbidden();
        }

        world.Objects.Delete(name, id);
    }

    public virtual void Clear() => throw Refusal.Forbidden();

    public virtual Body GetBody(string id) => world.Objects.FindBody(name, Get(id).Id()) ?? throw Refusal.NotFound();

    public void SetBody(string id, Body body)
    {
        JsonObject record = Changeable(id);
        WriteOver(record, record);
        world.Objects.SetBody(name, id, body);
    }

    public string Publish(string id)
    {
        if (world.Objects.FindBody(name, Changeable(id).Id()) is null)
        {
            throw Refusal.NotFound();
        }

        string published = Secrets.Digest($"{name}/{id}")[..PublishedNameLength];
        world.Objects.Publish(name, id, published);
        return PublishedAddress.Of(published);
    }

    protected virtual bool MayRead(JsonObject record) => true;

    protected virtual bool MayChange(JsonObject record) => caller.Owns(record);

    /// <summary>At least those that the clause matches.</summary>
    protected virtual IEnumerable<JsonObject> Computed(Clause clause) => [];

    protected virtual JsonObject? FindComputed(string id) => Computed(Clause.All).FirstOrDefault(record => record.Id() == id);

    /// <summary>The id holds the time, so that a backend made anew gives none that a save remembers; and no chance, so that runs repeat.</summary>
    protected JsonObject Add(JsonObject record, string owner) =>
        Save(record.Stamp($"{world.Now.Stamp:x11}{world.Facts.Next("objects"):x6}", owner, world.Now));

    protected JsonObject WriteOver(JsonObject old, JsonObject record) => Save(record.Stamp(old.Id(), old.Owner(), old.Created(), world.Now.Stamp));

    private JsonObject Changeable(string id) => Get(id) is var record && MayChange(record) ? record : throw Refusal.Forbidden();

    private JsonObject Save(JsonObject record)
    {
        world.Objects.Save(name, record);
        return record;
    }
}
