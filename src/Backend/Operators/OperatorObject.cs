namespace Backend;

/// <summary>An object of one of the operators' buckets, with the JSON that its body packs.</summary>
internal sealed record OperatorObject(JsonObject Keys, JsonObject? Body = null);
